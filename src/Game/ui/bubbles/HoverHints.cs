using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows the <see cref="HoverHint"/> of what the mouse rests on. It must have moved before, since it often lies still
/// after a click, or while a screen opens.
/// </summary>
public sealed class HoverHints : AService<HoverHints>
{
    private const float SecondsToOpen = 0.4f;

    /// <summary>Longest movement of a resting hand, in pixels.</summary>
    private const float Trembling = 6;

    private Scene? m_Scene;
    private Vector2 m_Place;
    private float m_SecondsAtRest;
    private bool m_HasMoved;
    private HoverHint? m_Hint;

    /// <summary>Opens as soon as the mouse button is up.</summary>
    private HoverHint? m_Clicked;

    private HoverHintBubble? m_Bubble;

    /// <summary>The last bubbles that the player has opened by a click.</summary>
    private Tooltip? m_Tooltip;
    private MessageBubble? m_Message;

    /// <summary>What is visible, or null.</summary>
    internal HoverHint? Shown => m_Hint;

    private bool IsOpen => m_Bubble != null && m_Bubble.SceneObject.IsActive;

    public static void OnAppLoad() => ServicesManager.Instance.StartService(Instance);

    public void OpenAfterClick(HoverHint hint) => m_Clicked = hint;

    public override void ServiceStarted()
    {
        Tooltip.OnDismissAll += OnTooltipOpened;
        MessageBubble.MessageDisplayedEvent += OnMessageOpened;
    }

    public override void ServiceStopped()
    {
        Tooltip.OnDismissAll -= OnTooltipOpened;
        MessageBubble.MessageDisplayedEvent -= OnMessageOpened;
    }

    public override void ServiceUpdate()
    {
        var (input, scene) = (Runtime.Input, Runtime.Scenes.Active);
        var place = input.Pointer.Position;
        if (input.Touches.Length > 0 || scene != m_Scene)
        {
            (m_Scene, m_Place, m_HasMoved) = (scene, place, false);
            Close();
            return;
        }
        if (m_Clicked != null)
        {
            // The bubble stays while the mouse rests there, like any other.
            var clicked = m_Clicked;
            (m_Clicked, m_Place, m_SecondsAtRest, m_HasMoved) = (null, place, 0, false);
            if (Find(place) == clicked)
                Open(clicked);
            return;
        }
        if (Vector2.Distance(place, m_Place) > Trembling)
        {
            (m_Place, m_SecondsAtRest, m_HasMoved) = (place, 0, true);
            if (m_Hint != null && !m_Hint.Covers(place))
                Close();
        }
        if (!m_HasMoved && !IsOpen)
            return;
        m_SecondsAtRest += Runtime.Clock.FrameTime;
        if (m_SecondsAtRest < SecondsToOpen)
            return;
        // An open hint is checked again, because its object may have moved or been covered.
        (m_SecondsAtRest, m_HasMoved) = (0, false);
        var found = Find(place);
        if (found != null && found == m_Hint)
            return;
        Close();
        if (found != null)
            Open(found);
    }

    private HoverHint? Find(Vector2 place)
    {
        if (TutorialManager.InstanceOrNull is { InTutorialMode: true } || m_Tooltip != null && m_Tooltip.IsOpen
            || m_Message != null && m_Message.IsOpen)
            return null;
        var hint = Runtime.Pointers.FindAt(place) is { } hit ? hit.Target.FindAbove<HoverHint>() : MapInput.FindHint(place);
        // A list that unfolds below the object is not what the hint is about.
        return hint != null && hint.Covers(place) && hint.Text != "" ? hint : null;
    }

    private void Open(HoverHint hint)
    {
        if (m_Bubble == null)
        {
            var template = Runtime.Bundles.BuiltIn.Load<SceneObject>("Prefabs/HoverHint");
            if (template == null)
                return;
            var made = template.Copy();
            Runtime.Scenes.MakeSurvivor(made);
            m_Bubble = made.GetComponent<HoverHintBubble>()!;
        }
        m_Hint = hint;
        m_Bubble.Open(hint.Text, hint.ScreenArea);
    }

    private void Close()
    {
        m_Hint = null;
        if (IsOpen)
            m_Bubble!.Close();
    }

    private void OnTooltipOpened(Tooltip tooltip)
    {
        m_Tooltip = tooltip;
        Close();
    }

    private void OnMessageOpened(MessageBubble message)
    {
        m_Message = message;
        Close();
    }
}
