using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays labels one after the other instead of simultaneously.</summary>
public sealed class FlashAnimQueue
{
    /// <summary>Seconds within which a repeated request for the same label is ignored.</summary>
    private const double MinSeparateTime = 0.5;

    private readonly Queue<Playable> m_Queue = [];
    private Playable m_LastPlayable;

    public void AddListeners()
    {
        FlashAnimController.OnDisabled -= PlayNext;
        FlashAnimController.OnDisabled += PlayNext;
    }

    /// <summary>Unsubscribes and clears the queue.</summary>
    public void RemoveListeners()
    {
        FlashAnimController.OnDisabled -= PlayNext;
        while (m_Queue.TryDequeue(out var playable))
            playable.Controller.OnFinalLabelEndedEvent -= PlayNextAfterLabel;
    }

    public void Enqueue(FlashAnimController controller, string labelName)
    {
        var playable = new Playable(controller, labelName, Runtime.Clock.RealTime);
        if (m_LastPlayable.IsSame(playable)
            && playable.EnqueueTime - m_LastPlayable.EnqueueTime < MinSeparateTime)
            return;
        m_LastPlayable = playable;
        m_Queue.Enqueue(playable);
        if (m_Queue.Count == 1)
            Play(controller, labelName);
    }

    public void Play(FlashAnimController controller, string labelName)
    {
        var plays = controller.Play(labelName, false);
        controller.OnFinalLabelEndedEvent -= PlayNextAfterLabel;
        controller.OnFinalLabelEndedEvent += PlayNextAfterLabel;
        // A label that does not start never ends, so continue with the next one.
        if (!plays)
            PlayNext(controller);
    }

    /// <summary>Ends the controller's first request and starts the next one in the queue.</summary>
    public void PlayNext(FlashAnimController controller)
    {
        controller.OnFinalLabelEndedEvent -= PlayNextAfterLabel;
        for (var left = m_Queue.Count; left > 0; left--)
        {
            var playable = m_Queue.Dequeue();
            if (playable.Controller != controller)
            {
                m_Queue.Enqueue(playable);
                continue;
            }
            if (m_Queue.TryPeek(out var next))
                Play(next.Controller, next.LabelName);
            return;
        }
    }

    private void PlayNextAfterLabel(FlashAnimController controller, string labelNameNotUsed) => PlayNext(controller);

    private readonly record struct Playable(FlashAnimController Controller, string LabelName, double EnqueueTime)
    {
        public bool IsSame(Playable other) => Controller == other.Controller && LabelName == other.LabelName;

        public override string ToString() => $"Playable({LabelName}, {EnqueueTime:N2})";
    }
}
