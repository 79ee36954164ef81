/*
 * Builds the slots of one person's skeleton, with their pictures and the places for clothes. The
 * constructor fills m_Groups through GroupParts, adds the bones, and only then calls AddSlots,
 * since slots refer to bones by name and take their order from walking s_FrontOrder through
 * m_Groups. Parts name their drawings without the person; Has and SpriteOf put the person's name
 * in front, and drawings that the person lacks are left out. Dressed figures also get skins with
 * places for clothes, whose names have to match those that AddSlot gives to the pictures.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Visible parts of a figure, and their order.</summary>
internal sealed partial class Figure
{
    /// <summary>Part that covers the thighs of a sitting person.</summary>
    private const string Lap = "skirtLoose";

    /// <summary>
    /// Later parts cover earlier ones, so the hair comes after face and brows. A width of -0.86
    /// mirrors the shared brow drawing and narrows it for the far side. Lids have no drawing here;
    /// AddSlots gives them theirs by name.
    /// </summary>
    private static readonly FigurePart[] s_Head =
    [
        new("head", "head", "head", "head-side", "head-b"),
        new("beard", "head", "beard", "beard-side"),
        new("face", "head", "face", "face-side"),
        new("near-lid", "near-lid", ""),
        new("far-lid", "far-lid", ""),
        new("lids", "head", ""),
        new("near-brow", "near-brow", "brow", "brow"),
        new("far-brow", "far-brow", "brow", Width: -0.86f),
        new("near-corner", "near-corner", "corner", "corner", Width: -1),
        new("near-tip", "near-tip", "corner", "corner", Width: -1),
        new("far-corner", "far-corner", "corner"),
        new("far-tip", "far-tip", "corner"),
        new("mouth", "mouth", "lips", "lips-side"),
        new("hair", "hair", "hair", "hair-side", "hair-b"),
    ];

    /// <summary>Parts over the hair of people who can change clothes.</summary>
    private static readonly (FigurePart Part, string Skin)[] s_WornOnHead =
    [
        (new("earring1", "hair", "earring", "earring-side"), "Earrings"),
        (new("mask", "head", "mask", "mask-side"), "Mask"),
        (new("hatFront", "hair", "hat", "hat-side", "hat-b"), "Hat"),
    ];

    private static readonly FigurePart s_Cape = new("cape", "torso", "cape", "cape-side", "cape-b");

    // Groups of slots, from back to front.
    private static readonly string[] s_FrontOrder =
        ["shadow", "cape", "far-leg", "near-leg", "hair-back", "far-arm", "torso", "lap", "head", "load", "near-arm"];

    /// <summary>
    /// From the side, the far arm goes behind both legs, and the cape moves up to just behind the
    /// torso, over legs and back hair.
    /// </summary>
    private static readonly string[] s_SideOrder =
        ["shadow", "far-arm", "far-leg", "near-leg", "hair-back", "cape", "torso", "lap", "head", "load", "near-arm"];

    /// <summary>
    /// From behind, both arms lie under the torso, and the cape hangs over torso and lap but under
    /// the head.
    /// </summary>
    private static readonly string[] s_BackOrder =
        ["shadow", "far-leg", "near-leg", "far-arm", "near-arm", "hair-back", "torso", "lap", "cape", "head", "load"];

    /// <summary>
    /// The near leg follows the torso here, so that its thigh covers the body, while the far leg
    /// stays behind.
    /// </summary>
    private static readonly string[] s_SittingOrder =
        ["shadow", "cape", "hair-back", "far-arm", "far-leg", "torso", "near-leg", "lap", "head", "load", "near-arm"];

    /// <summary>
    /// Both arms come last, so that they close over everything else, the load included.
    /// </summary>
    private static readonly string[] s_EmbracingOrder =
        ["shadow", "cape", "far-leg", "near-leg", "hair-back", "torso", "lap", "head", "load", "far-arm", "near-arm"];

    /// <summary>
    /// Both arms lie behind the torso, yet over the legs. Like the other orders, this one lists all
    /// eleven groups, since PartsIn returns nothing for a group that is left out.
    /// </summary>
    private static readonly string[] s_OutstretchedOrder =
        ["shadow", "cape", "far-leg", "near-leg", "hair-back", "far-arm", "near-arm", "torso", "lap", "head", "load"];

    /// <summary>
    /// Keys are the names used in the order arrays. A group that a person lacks stays as an empty
    /// array, as the cape does, because PartsIn would throw on a missing key.
    /// </summary>
    private readonly Dictionary<string, FigurePart[]> m_Groups;

    /// <summary>
    /// Only the far arm is told about the tool, so there is a single tool slot.
    /// </summary>
    private static Dictionary<string, FigurePart[]> GroupParts(bool hasSleeves, bool hasTool, bool isDressed) => new()
    {
        ["shadow"] = [new("shadow", "ground", "shadow", "shadow", "shadow")],
        ["far-leg"] = LegOf("far", isDressed),
        ["near-leg"] = LegOf("near", isDressed),
        ["hair-back"] = [new("hair-back", "hair", "hair-back")],
        ["far-arm"] = ArmOf("far", hasSleeves, hasTool),
        ["torso"] = [new("torso", "torso", "torso", "torso-side", "torso-b")],
        ["lap"] = [new(Lap, "hips", "")],
        ["cape"] = isDressed ? [s_Cape] : [],
        ["head"] = isDressed ? [.. s_Head, .. s_WornOnHead.Select(worn => worn.Part)] : s_Head,
        ["load"] = [new("load", "load", "")],
        ["near-arm"] = ArmOf("near", hasSleeves),
    };

    private static FigurePart[] LegOf(string side, bool isDressed)
    {
        var upper = new FigurePart($"thigh{NumberOf(side)}", $"{side}-leg", "leg-upper", "leg-upper", "leg-upper");
        var lower = new FigurePart($"calf{NumberOf(side)}", $"{side}-shin", "leg-lower", "leg-lower", "leg-lower");
        return isDressed ? [upper, lower, ShoeOf(side)] : [upper, lower];
    }

    /// <summary>Shoe over the boot that belongs to the lower leg.</summary>
    private static FigurePart ShoeOf(string side) =>
        new($"foot{NumberOf(side)}", $"{side}-shin", "shoe", "shoe", "shoe");

    /// <summary>Sleeves are drawn over the hand, bare arms under it.</summary>
    private static FigurePart[] ArmOf(string side, bool hasSleeves, bool hasTool = false)
    {
        var upper = new FigurePart($"arm{NumberOf(side)}", $"{side}-arm", "arm-upper", "arm-upper", "arm-upper");
        var lower = new FigurePart(
            $"forearm{NumberOf(side)}", $"{side}-forearm", "arm-lower", "arm-lower", "arm-lower");
        var hand = new FigurePart($"{side}-hand", $"{side}-hand", "hand", "hand", "hand");
        var thumb = new FigurePart($"{side}-thumb", $"{side}-hand", "");
        // The tool sits between hand and thumb, so that the thumb closes over it. With sleeves, a
        // far arm with a tool becomes arm2, far-hand, tool, far-thumb, forearm2.
        FigurePart[] fist = hasTool ? [hand, new("tool", $"{side}-grip", ""), thumb] : [hand, thumb];
        return hasSleeves ? [upper, .. fist, lower] : [upper, lower, .. fist];
    }

    /// <summary>Number of the side in the names of slots for limbs and their clothes.</summary>
    private static int NumberOf(string side) => side == "near" ? 1 : 2;

    private IEnumerable<FigurePart> PartsIn(string[] order) => order.SelectMany(group => m_Groups[group]);

    private void AddSlots()
    {
        foreach (var part in PartsIn(s_FrontOrder))
            AddSlot(part);
        // These pictures go into slots made by the loop above, under names of their own. "tool" is
        // skipped for exactly those people who got no tool slot, since both depend on the same
        // drawing.
        AddPicture("near-lid", "frown");
        AddPicture("far-lid", "frown", -0.86f);
        AddPicture("lids", "shut");
        AddPicture("lids", "shut-side");
        AddPicture("mouth", "laugh");
        AddPicture("mouth", "laugh-side");
        AddPicture("mouth", "speak");
        AddPicture(Lap, "lap");
        AddPicture("load", "load");
        AddPicture("tool", "tool");
        AddPicture("far-hand", "thumb-up");
        // The drawing of the hand at rest, mirrored back and kept under a second name.
        AddPicture("near-hand", "hand", -1, "hand-raised");
        foreach (var side in s_Sides)
        {
            // Palms and thumbs point up on both sides.
            var width = side == "near" ? -1 : 1;
            AddPicture($"{side}-hand", "hand-hold", width);
            AddPicture($"{side}-thumb", "thumb", width);
        }
        if (m_IsDressed)
            MakeRoomForClothes();
    }

    /// <summary>
    /// Adds a skin with attachment points for each category of clothes. An outfit covers the body from neck to boots.
    /// </summary>
    private void MakeRoomForClothes()
    {
        foreach (var part in PartsIn(["torso", "far-leg", "near-leg"]).Concat(m_Groups["near-arm"]).Concat(m_Groups["far-arm"]))
        {
            // The groups also hold hands, thumbs, tool and shoes, which an outfit must leave
            // alone. Torso, thighs, calves, arms and forearms remain.
            if (!part.Slot.EndsWith("-hand") && !part.Slot.EndsWith("-thumb") && !part.Slot.StartsWith("foot")
                && part.Slot != "tool")
                AddRoom(part, "Outfit");
        }
        foreach (var side in s_Sides)
            AddRoom(ShoeOf(side), "Shoes");
        // The picture in this slot is named "lap" and not after the slot, so AddRoom would make
        // the place under a name that no picture has.
        m_Draft.Room(Lap, "lap", "Outfit");
        AddRoom(s_Cape, "Back");
        foreach (var (part, skin) in s_WornOnHead)
            AddRoom(part, skin);
    }

    private void AddRoom(FigurePart part, string skin)
    {
        m_Draft.Room(part.Slot, part.Slot, skin);
        foreach (var other in new[] { part.Side, part.Back })
        {
            // Limbs use one drawing for all views, so thigh1 gets a single place, while the torso
            // gets torso, torso-side and torso-b.
            if (other.Length > 0 && other != part.Front)
                m_Draft.Room(part.Slot, other, skin);
        }
    }

    /// <summary>
    /// The front drawing is stored under the slot's name and the others under their own, which
    /// AddRoom relies on: the hat becomes hatFront, hat-side and hat-b.
    /// </summary>
    private void AddSlot(FigurePart part)
    {
        m_Draft.Slot(part.Slot, part.Bone, Has(part.Front) ? SpriteOf(part.Front) : null);
        AddPicture(part.Slot, part.Front, part.Width, part.Slot);
        AddPicture(part.Slot, part.Side, part.Width);
        AddPicture(part.Slot, part.Back, part.Width);
    }

    /// <summary>Skips drawings that this person does not have.</summary>
    /// <param name="name">Attachment name that the slot uses; by default that of the drawing.</param>
    private void AddPicture(string slot, string drawing, float width = 1, string? name = null)
    {
        if (Has(drawing))
            m_Draft.Picture(slot, name ?? drawing, SpriteOf(drawing), scale: new Vector2(width, 1));
    }

    private bool Has(string part) => m_Art.Has($"{m_Name}-{part}");

    /// <summary>
    /// Called only after Has has confirmed the drawing.
    /// </summary>
    private Sprite SpriteOf(string part) => m_Art.SpriteOf($"{m_Name}-{part}");
}
