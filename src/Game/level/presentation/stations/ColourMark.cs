using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Symbol for the colour of a table or guest, for players who cannot distinguish the colours.</summary>
public sealed class ColourMark : Component
{
    private const float PopSeconds = 0.25f;

    [Authored] internal SpriteRenderer m_Picture = null!;
    [Authored] internal Sprite m_Red;
    [Authored] internal Sprite m_Blue;
    [Authored] internal Sprite m_Green;

    /// <summary>Used for tables that match all guests.</summary>
    [Authored] internal Sprite? m_All;

    /// <summary>True for a guest, whose symbol is shown only in the line.</summary>
    [Authored] internal bool m_IsForWaiting;

    private CustomerFigureMotion? m_Guest;

    protected override void Enabled()
    {
        m_Picture.Sprite = null;
        m_Guest = m_IsForWaiting ? SceneObject.Parent!.GetComponent<CustomerFigureMotion>() : null;
    }

    protected override void LateFrame()
    {
        var sprite = Choose();
        if (sprite == m_Picture.Sprite)
            return;
        m_Picture.Sprite = sprite;
        if (sprite == null)
            return;
        var side = m_IsForWaiting ? OuterSide() : 1;
        m_Picture.Transform.LocalScale = new Vector3(0.5f * side, 0.5f, 1);
        m_Picture.Transform.TweenScale(new Vector3(side, 1, 1), PopSeconds).WithEase(Ease.OutBack);
    }

    private static bool StandsInLine(GameEntity guest) =>
        CustomerUtils.GetParentCustomer(guest, Contexts.sharedInstance.game) is { hasDestination2D: false } party
        && CustomerUtils.IsInLineState(party);

    /// <summary>
    /// Returns 1 for a guest on the right of the line, otherwise −1. The sign is on that side, where no guest in front
    /// covers it.
    /// </summary>
    private int OuterSide() => EntranceDoorView.Doorstep is { } door && Transform.Position.X < door.X ? -1 : 1;

    private Sprite? Choose()
    {
        if (m_Guest != null && !m_Guest.HasArrived)
            return null;
        var owner = GameNodeUtils.FindLinkedSceneParent(SceneObject, ColorUtils.HasColor);
        if (owner is null || (m_IsForWaiting && !StandsInLine(owner)))
            return null;
        return owner.color.color switch
        {
            StationColor.kRed => m_Red,
            StationColor.kBlue => m_Blue,
            StationColor.kGreen => m_Green,
            StationColor.kAll => m_All,
            _ => null,
        };
    }
}
