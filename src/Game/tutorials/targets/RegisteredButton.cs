/*
 * Adds an action to the tap list of the target's button and remembers that list for removal. On
 * Update the base class calls Unregister before it swaps the object, so the old button is released
 * first.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tutorial target that reports taps on a button.</summary>
public sealed class RegisteredButton : RegisteredObject
{
    private readonly Action m_OnClick;
    private EventList? m_Taps;

    public RegisteredButton(SceneObject target, Action onClick) : base(target)
    {
        m_OnClick = onClick;
        Listen();
    }

    public override void Unregister()
    {
        m_Taps?.Remove(m_OnClick);
        m_Taps = null;
    }

    public override void Update(SceneObject target)
    {
        base.Update(target);
        Listen();
    }

    private void Listen()
    {
        // ButtonAdv wins if both kinds are present. With neither, no taps are reported.
        var (advanced, plain) = (m_GameObject.GetComponent<ButtonAdv>(), m_GameObject.GetComponent<Button>());
        if (advanced != null)
            m_Taps = advanced.onTapped;
        else if (plain != null)
            m_Taps = plain.Clicked;
        m_Taps?.Add(m_OnClick);
    }
}
