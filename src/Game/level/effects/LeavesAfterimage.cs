using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows an afterimage when its object's picture disappears.</summary>
[FrameOrder(2)]
public sealed class LeavesAfterimage : Component
{
    [Authored] internal Renderer m_Picture = null!;

    /// <summary>Point towards which the image shrinks; null for the picture's origin.</summary>
    [Authored] internal Transform? m_Centre;

    /// <summary>True to make the image fly from the heroine's hand to the station that she is visiting.</summary>
    [Authored] internal bool m_IsTossed;

    /// <summary>The picture, and the parts of a dish that lie on it.</summary>
    private readonly List<Glimpse> m_Seen = [];
    private Vector3 m_End;
    private bool m_IsCarried;

    /// <summary>Shows the afterimage. Also used when the picture changes or moves.</summary>
    internal void Leave()
    {
        var receiver = m_IsCarried ? LastVisit.Place : null;
        Afterimages.Show(m_Seen, receiver ?? m_End, isTossed: receiver is not null);
        m_Seen.Clear();
    }

    protected override void LateFrame()
    {
        if (Glimpse.Of(m_Picture) is not { } seen)
        {
            Leave();
            return;
        }
        m_Seen.Clear();
        m_Seen.Add(seen);
        var children = m_Picture.SceneObject.Children;
        // Unlike foreach, this allocates nothing.
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (child.Name == AssetInBundle.kSupplyIngredientSticker.name)
                m_Seen.AddRange(child.FindAllBelow<SpriteRenderer>().Select(Glimpse.Of).OfType<Glimpse>());
        }
        m_End = m_Centre == null ? seen.Position : m_Centre.Position;
        m_IsCarried = m_IsTossed && LastVisit.FindHolder(SceneObject) is null;
    }

    protected override void Disabled() => Leave();
}
