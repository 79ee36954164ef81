using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Skeletal figure of a person: bones shared by everybody with the lengths of this body, and its animations. At rest it
/// faces the viewer, with its origin between the feet.
/// </summary>
internal sealed partial class Figure
{
    private const float Unit = 1 / Artwork.PixelsPerUnit;

    /// <summary>Height of the hips above the floor when sitting.</summary>
    private const float SeatHeight = 51;

    private static readonly string[] s_Sides = ["near", "far"];

    private readonly string m_Name;
    private readonly Artwork m_Art;
    private readonly SkeletonDraft m_Draft = new();
    private readonly Dictionary<View, Dictionary<string, Vector2>> m_Joints;
    private readonly Vector2 m_Knee;
    private readonly Vector2 m_Heel;
    private readonly Vector2 m_Toe;
    private readonly float m_Standing;

    /// <summary>Whether hats, glasses, wings and whole outfits can be exchanged.</summary>
    private readonly bool m_IsDressed;

    /// <param name="isMirrored">Whether the person looks to the left of the picture.</param>
    public Figure(BodyLook look, Artwork art, bool isMirrored = false)
    {
        m_Name = look.Name;
        m_Art = art;
        // Only limbs without sleeves are drawn by hand.
        m_IsDressed = Has("hat");
        m_Groups = GroupParts(hasSleeves: look.Arm is not null, hasTool: Has("tool"), m_IsDressed);
        var front = JointsOf(View.Front);
        m_Joints = new() { [View.Front] = front, [View.Back] = front, [View.Side] = JointsOf(View.Side) };
        var shin = PartOf("leg-lower");
        (m_Knee, m_Heel, m_Toe) = (PartOf("leg-upper").Joint("knee"), shin.Joint("heel"), shin.Joint("toe"));
        m_Standing = HeightOn(new BodyPose(), View.Front);
        AddBones(isMirrored);
        AddSlots();
    }

    public SkeletonData Finish() => m_Draft.Finish();

    /// <summary>Positions of the bones relative to their parents.</summary>
    private Dictionary<string, Vector2> JointsOf(View view)
    {
        var isSide = view == View.Side;
        var torso = PartOf(isSide ? "torso-side" : "torso");
        return new()
        {
            ["head"] = torso.Joint("neck"),
            ["near-shoulder"] = torso.Joint("shoulder-near"),
            ["far-shoulder"] = torso.Joint("shoulder-far"),
            ["near-leg"] = torso.Joint("hip-near"),
            ["far-leg"] = torso.Joint("hip-far"),
            ["near-eye"] = isSide ? new(27, -54) : new(-9, -54),
            ["far-eye"] = new(27, -54),
            ["near-brow"] = new(0, -6.5f),
            ["far-brow"] = new(0, -6.5f),
            ["mouth"] = isSide ? new(37, -15) : new(10, -14),
            ["near-corner"] = isSide ? new(-1, 0) : new(-2.2f, 0),
            ["far-corner"] = new(2.2f, 0),
        };
    }

    private void AddBones(bool isMirrored)
    {
        var (elbow, wrist) = (PartOf("arm-upper").Joint("elbow"), PartOf("arm-lower").Joint("wrist"));
        m_Draft.Bone("ground", "").Bone("root", "", scale: new Vector2(isMirrored ? -1 : 1, 1))
            .Bone("hips", "root", new Vector2(0, m_Standing * Unit)).Bone("torso", "hips");
        AddJoint("head", "torso");
        m_Draft.Bone("hair", "head").Bone("load", "hips");
        AddJoint("mouth", "head");
        foreach (var side in s_Sides)
        {
            AddJoint($"{side}-eye", "head");
            m_Draft.Bone($"{side}-lid", $"{side}-eye");
            AddBone($"{side}-brow", $"{side}-eye");
            AddJoint($"{side}-corner", "mouth");
            m_Draft.Bone($"{side}-tip", $"{side}-corner", ToWorld(new Vector2(side == "near" ? -3.2f : 3.2f, 0)));
            AddJoint($"{side}-shoulder", "torso");
            m_Draft.Bone($"{side}-arm", $"{side}-shoulder")
                .Bone($"{side}-forearm", $"{side}-arm", ToWorld(elbow))
                .Bone($"{side}-hand", $"{side}-forearm", ToWorld(wrist))
                .Bone($"{side}-grip", $"{side}-hand", ToWorld(new Vector2(side == "near" ? -6 : 6, 10)));
            AddBone($"{side}-leg", "hips");
            m_Draft.Bone($"{side}-shin", $"{side}-leg", ToWorld(m_Knee));
        }
    }

    /// <summary>Adds a joint whose position depends on the view: it changes at once, like the drawings.</summary>
    private void AddJoint(string name, string parent) => AddBone(name, parent, jumps: true);

    private void AddBone(string name, string parent, bool jumps = false) =>
        m_Draft.Bone(name, parent, ToWorld(m_Joints[View.Front][name]), jumps: jumps);

    private Drawing PartOf(string part) => m_Art[$"{m_Name}-{part}"];

    private static Vector2 ToWorld(Vector2 drawn) => new Vector2(drawn.X, -drawn.Y) * Unit;
}
