using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>What is seen of a figure, and in which order.</summary>
internal sealed partial class Figure
{
    private static readonly FigurePart[] s_Head =
    [
        new("head", "head", "head", "head-side", "head-b"),
        new("face", "head", "face", "face-side"),
        new("near-lid", "near-lid", "frown", "frown"),
        new("far-lid", "far-lid", "frown", Width: -0.86f),
        new("lids", "head", ""),
        new("near-brow", "near-brow", "brow", "brow"),
        new("far-brow", "far-brow", "brow", Width: -0.86f),
        new("near-corner", "near-corner", "corner", "corner", Width: -1),
        new("far-corner", "far-corner", "corner"),
        new("mouth", "mouth", "lips", "lips-side"),
        new("hair", "hair", "hair", "hair-side", "hair-b"),
    ];

    private static readonly FigurePart[] s_Shadow = [new("shadow", "ground", "shadow", "shadow", "shadow")];
    private static readonly FigurePart[] s_HairBehind = [new("hair-back", "hair", "hair-back")];
    private static readonly FigurePart[] s_Torso = [new("torso", "torso", "torso", "torso-side", "torso-b")];
    private static readonly FigurePart[] s_Lap = [new("lap", "hips", "")];
    private static readonly FigurePart[] s_Load = [new("load", "load", "")];

    /// <summary>From back to front.</summary>
    private FigurePart[][] m_Groups = [];

    private static FigurePart[] LegOf(string side) =>
    [
        new($"{side}-leg", $"{side}-leg", "leg-upper", "leg-upper", "leg-upper"),
        new($"{side}-shin", $"{side}-shin", "leg-lower", "leg-lower", "leg-lower"),
    ];

    /// <summary>Sleeves lie over the hand, bare arms under it.</summary>
    private static FigurePart[] ArmOf(string side, bool hasSleeves)
    {
        var upper = new FigurePart($"{side}-arm", $"{side}-arm", "arm-upper", "arm-upper", "arm-upper");
        var lower = new FigurePart($"{side}-forearm", $"{side}-forearm", "arm-lower", "arm-lower", "arm-lower");
        var hand = new FigurePart($"{side}-hand", $"{side}-hand", "hand", "hand", "hand");
        var thumb = new FigurePart($"{side}-thumb", $"{side}-hand", "");
        return hasSleeves ? [upper, hand, thumb, lower] : [upper, lower, hand, thumb];
    }

    private void AddSlots(bool hasSleeves)
    {
        var (nearArm, farArm) = (ArmOf("near", hasSleeves), ArmOf("far", hasSleeves));
        var (nearLeg, farLeg) = (LegOf("near"), LegOf("far"));
        m_Groups = [s_Shadow, farLeg, nearLeg, s_HairBehind, farArm, s_Torso, s_Lap, s_Head, s_Load, nearArm];
        foreach (var part in m_Groups.SelectMany(group => group))
            AddSlot(part);
        AddPicture("lids", "shut");
        AddPicture("lids", "shut-side");
        AddPicture("mouth", "laugh");
        AddPicture("mouth", "laugh-side");
        AddPicture("lap", "lap");
        AddPicture("load", "load");
        foreach (var side in s_Sides)
        {
            // Palms and thumbs point up on both sides.
            var width = side == "near" ? -1 : 1;
            AddPicture($"{side}-hand", "hand-hold", width);
            AddPicture($"{side}-thumb", "thumb", width);
        }
    }

    private void AddSlot(FigurePart part)
    {
        var size = new Vector2(part.Width, 1);
        m_Draft.Slot(part.Slot, part.Bone, Has(part.Front) ? SpriteOf(part.Front) : null);
        if (Has(part.Front))
            m_Draft.Picture(part.Slot, part.Slot, SpriteOf(part.Front), scale: size);
        AddPicture(part.Slot, part.Side, part.Width);
        AddPicture(part.Slot, part.Back, part.Width);
    }

    /// <summary>Not everybody has everything.</summary>
    private void AddPicture(string slot, string drawing, float width = 1)
    {
        if (Has(drawing))
            m_Draft.Picture(slot, drawing, SpriteOf(drawing), scale: new Vector2(width, 1));
    }

    private bool Has(string part) => m_Art.Has($"{m_Name}-{part}");

    private Sprite SpriteOf(string part) => m_Art.SpriteOf($"{m_Name}-{part}");
}
