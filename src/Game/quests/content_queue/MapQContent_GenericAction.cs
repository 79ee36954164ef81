namespace Marrowick.Game;

/// <summary>Whatever its maker wants to be done in town.</summary>
/// <param name="onConsume">Its turn has come.</param>
[Unbuilt("quests")]
public sealed class MapQContent_GenericAction(ContentType type, Action? onConsume, Action? onSkip) : IContent
{
    public ContentType Type { get; } = type;

    public Action? OnConsume { get; } = onConsume;

    public bool CanConsume => MapContentQueueDefaultChecks.IsMapFree();

    public bool IsActive => false;

    public void Tick(bool isUpcomingContent) { }

    public void Skip() => InvokeUtils.ProtectedInvoke(onSkip);

    public bool Consume()
    {
        InvokeUtils.ProtectedInvoke(OnConsume);
        return true;
    }
}
