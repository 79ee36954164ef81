namespace Marrowick.Engine;

/// <summary>Tweens a value of an object. Ends silently when the object is destroyed.</summary>
internal class TargetTween<TTarget, TValue>(
    TTarget target, Func<TTarget, TValue> read, Action<TTarget, TValue> write, TValue end, float seconds)
    : Tween<TValue>(end, seconds) where TValue : struct
{
    private readonly EngineObject? m_Object = target as EngineObject;

    private protected override bool HasLostTarget => m_Object is { IsGone: true } || base.HasLostTarget;

    private protected override TValue Read() => read(target);

    private protected override void Write(TValue value) => write(target, value);
}
