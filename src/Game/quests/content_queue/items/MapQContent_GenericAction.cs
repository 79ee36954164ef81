namespace Marrowick.Game;

/// <summary>Whatever its maker wants to be done in town.</summary>
/// <param name="onConsume">Its turn has come.</param>
/// <param name="onTick">In each frame, and whether it still waits.</param>
/// <param name="canConsumeCheck">None: it waits until the town is free.</param>
/// <param name="isActiveCheck">None: it is over at once.</param>
public sealed class MapQContent_GenericAction(
    ContentType type, Action? onConsume, Action? onSkip = null, Action<bool>? onTick = null,
    Func<bool>? canConsumeCheck = null, Func<bool>? isActiveCheck = null) : IContent
{
    public ContentType Type { get; } = type;

    public void Tick(bool isUpcomingContent) => InvokeUtils.ProtectedInvoke(onTick, isUpcomingContent);

    public bool CanConsume() => canConsumeCheck?.Invoke() ?? MapContentQueueDefaultChecks.CanShowNewContent();

    public void Skip() => InvokeUtils.ProtectedInvoke(onSkip);

    public bool Consume()
    {
        InvokeUtils.ProtectedInvoke(onConsume);
        return true;
    }

    public bool IsActive() => isActiveCheck?.Invoke() == true;
}
