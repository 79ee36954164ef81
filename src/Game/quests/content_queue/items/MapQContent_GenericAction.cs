namespace Marrowick.Game;

/// <summary>Runs an action when its turn has come.</summary>
/// <param name="onConsume">Called when its turn has come.</param>
/// <param name="onTick">Called each frame with whether it is still waiting.</param>
/// <param name="canConsumeCheck">Null waits until nothing else is happening in town.</param>
/// <param name="isActiveCheck">Null ends it at once.</param>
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
