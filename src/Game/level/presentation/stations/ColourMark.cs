using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the colour of a table or a guest by a sign, so that nobody has to tell red from green.</summary>
public sealed class ColourMark : Component
{
    private const float PopSeconds = 0.25f;

    [Authored] internal SpriteRenderer m_Picture = null!;
    [Authored] internal Sprite? m_Red;
    [Authored] internal Sprite? m_Blue;
    [Authored] internal Sprite? m_Green;

    /// <summary>For a table that suits everybody.</summary>
    [Authored] internal Sprite? m_All;

    /// <summary>For a guest: while he stands in line.</summary>
    [Authored] internal bool m_IsForWaiting;

    protected override void Enabled() => m_Picture.Sprite = null;

    protected override void LateFrame()
    {
        var sprite = Choose();
        if (sprite == m_Picture.Sprite)
            return;
        m_Picture.Sprite = sprite;
        if (sprite == null)
            return;
        m_Picture.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
        m_Picture.Transform.TweenScale(1, PopSeconds).WithEase(Ease.OutBack);
    }

    private static bool StandsInLine(GameEntity guest) =>
        CustomerUtils.GetParentCustomer(guest, Contexts.sharedInstance.game) is { hasDestination2D: false } party
        && CustomerUtils.IsInLineState(party);

    private Sprite? Choose()
    {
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
