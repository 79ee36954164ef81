using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Animates the dishes of an order, whose slots change instantly. Requests grow out of the bubble's tip and move up;
/// served dishes fly in from the heroine's hand, with steam if hot.
/// </summary>
[FrameOrder(1)]
public sealed class OrderedDishesMotion : Component
{
    private const float MovingUpSeconds = 0.14f;

    /// <summary>Flight time of a dish thrown by the cook.</summary>
    private const float ThrowSeconds = 0.5f;

    private const float ThrowHeight = 1.1f;

    /// <summary>Requests are above the tip, served dishes below.</summary>
    [Authored] internal Transform m_Tip = null!;

    /// <summary>Pictures of the dishes. The parent of each is its slot.</summary>
    [Authored] internal LeavesAfterimage[] m_Dishes = [];

    /// <summary>One per dish.</summary>
    [Authored] internal SceneObject[] m_Steam = [];

    /// <summary>Positions of served dishes by their place in the bubble. Empty where none are visible.</summary>
    [Authored] internal Vector3[] m_Plates = [];

    private readonly List<int> m_Ordered = [];

    private Slot[] m_Slots = [];

    protected override void Enabled()
    {
        var (hot, thrown) = (PicturesOf(static supply => supply.steams), PicturesOf(static supply => supply.isAutoServe));
        m_Slots = [.. m_Dishes.Zip(m_Steam, (dish, steam) => new Slot(dish, steam, hot, thrown))];
    }

    protected override void LateFrame()
    {
        PutBeforeWhoOrdered();
        // All slots must be updated first, since one may continue with the picture of a later one.
        foreach (var slot in m_Slots)
            slot.LeaveIfChanged();
        foreach (var slot in m_Slots)
            slot.Move(m_Tip);
    }

    /// <summary>
    /// Moves served dishes to the side on which the bubble showed them. Slots do not tell, as open requests move to the first.
    /// </summary>
    private void PutBeforeWhoOrdered()
    {
        if (m_Plates.Length == 0)
            return;
        if (Array.TrueForAll(m_Dishes, static dish =>
            RequestOf(dish) is not { } request || DeliveryUtils.IsPendingSupplyRequest(request)))
        {
            m_Ordered.Clear();
            foreach (var dish in m_Dishes)
            {
                if (RequestOf(dish) is { } request)
                    m_Ordered.Add(EntitySupplyUtils.GetSupplyId(request));
            }
            return;
        }
        if (m_Ordered.Count < 2)
            return;
        var requests = Array.ConvertAll(m_Dishes, RequestOf);
        var isTaken = new bool[m_Ordered.Count];
        // What was served first is in the last slot, and must stay where it is.
        for (var i = requests.Length - 1; i >= 0; i--)
        {
            if (requests[i] is not { } request || DeliveryUtils.IsPendingSupplyRequest(request))
                continue;
            var id = EntitySupplyUtils.GetSupplyId(request);
            var place = m_Ordered.IndexOf(id);
            while (place >= 0 && isTaken[place])
                place = m_Ordered.IndexOf(id, place + 1);
            if (place < 0)
                place = FindReplaced(requests, isTaken);
            if (place < 0)
                continue;
            (isTaken[place], m_Ordered[place]) = (true, id);
            m_Dishes[i].SceneObject.Parent!.Transform.LocalPosition = m_Plates[place];
        }
    }

    private static GameEntity? RequestOf(LeavesAfterimage dish) =>
        GameEntityLink.GetLinkedEntity(dish.SceneObject) is { } request && DeliveryUtils.IsSupplyRequest(request)
            ? request
            : null;

    /// <summary>Returns the place of a dish that was ordered, but for which another one was served.</summary>
    private int FindReplaced(GameEntity?[] requests, bool[] isTaken)
    {
        var now = EntitySupplyUtils.GetSupplyIds(requests.OfType<GameEntity>());
        return Enumerable.Range(0, m_Ordered.Count).FirstOrDefault(
            place => !isTaken[place] && m_Ordered.Count(m_Ordered[place].Equals) > now.Count(m_Ordered[place].Equals), -1);
    }

    private static HashSet<string?> PicturesOf(Func<Supply, bool> isMeant) =>
    [
        .. (StaticConfigController.Instance.Config?.supplies.Values.AsEnumerable() ?? [])
            .Where(isMeant)
            .SelectMany(static supply => supply.levels.Values)
            .Select(static level => level.icon?.name),
    ];

    /// <param name="thrownPictures">Pictures of supplies that the cook throws to guests.</param>
    private sealed class Slot(
        LeavesAfterimage dish, SceneObject steam, HashSet<string?> hotPictures, HashSet<string?> thrownPictures)
    {
        private readonly Transform m_Frame = dish.SceneObject.Parent!.Transform;
        private (Sprite? Sprite, Vector3 Place) m_Shown;
        private bool m_GoesOn;
        private Arc m_Way;

        public void LeaveIfChanged()
        {
            var before = m_Shown;
            m_Shown = (Glimpse.Of(dish.m_Picture)?.Sprite, m_Frame.LocalPosition);
            m_GoesOn = before.Sprite != null && m_Shown != before;
            if (m_GoesOn)
                dish.Leave();
        }

        public void Move(Transform tip)
        {
            if (m_Shown.Sprite == null)
            {
                steam.IsActive = false;
                return;
            }
            var isServed = m_Frame.Position.Y < tip.Position.Y;
            if (m_GoesOn && Afterimages.TakeOver(m_Shown.Sprite, isTossed: isServed) is { } start)
                m_Way = isServed ? Arc.Toss(start) : new Arc(start, 0, MovingUpSeconds);
            else if (m_GoesOn && isServed && thrownPictures.Contains(m_Shown.Sprite.Name) && FindCook() is var cook && cook != null)
                m_Way = new Arc(cook.Position + Vector3.UnitY, ThrowHeight, ThrowSeconds);
            var place = m_Way.Advance(m_Frame.Position);
            steam.IsActive = isServed && m_Way.IsOver && dish.SceneObject.IsActive
                && hotPictures.Contains(m_Shown.Sprite.Name);
            dish.m_Centre = isServed ? null : tip;
            dish.Transform.Position = isServed ? place : Vector3.Lerp(tip.Position, place, dish.Transform.LocalScale.Y);
        }

        private static Transform? FindCook() =>
            GameEntityLink.GetLinkedTransform(Contexts.sharedInstance.game.venueHelperEntity);
    }
}
