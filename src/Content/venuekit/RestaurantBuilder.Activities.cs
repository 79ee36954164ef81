using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Activities of guests away from their table.</remarks>
internal partial class RestaurantBuilder
{
    private const string Resting = "resting", Busy = "busy";

    /// <summary>Pixels by which guests stand in front of the activity's back.</summary>
    private protected const float InsideDepth = 70;

    /// <summary>
    /// Adds a place for an activity. Guests who wish for it go there when it or their table is tapped, and return by
    /// themselves. A sign marks their table meanwhile.
    /// </summary>
    /// <param name="looks">Drawings for each level: at rest, and in use.</param>
    /// <param name="sign">Icon of the activity in the guests' bubble.</param>
    /// <param name="places">Positions of the guests, in pixels from its foot.</param>
    /// <param name="fullText">Text shown when it is full.</param>
    /// <param name="sound">Sound that loops while guests are there.</param>
    /// <param name="stand">Where the heroine stands to start the activity; null if guests start it themselves.</param>
    /// <param name="isForOneParty">Whether it takes a single party, however many places it has.</param>
    /// <param name="fronts">Drawings in front of the guests, for each level.</param>
    public SceneObject Activity(
        string name, Vector2 at, (string Resting, string Busy)[] looks, string sign, Vector2[] places, string fullText,
        string sound, Vector2? stand = null, bool isForOneParty = false, float guestScale = SeatedScale,
        float scale = 1, (string Resting, string Busy)[]? fronts = null)
    {
        var place = AddPlace(name, at, scale);
        var activity = place.AddComponent<ActivityStationComponentView>().m_Component;
        (activity.waitsToProcess, activity.oneCustomerReservesAllTheSpace) = (stand is not null, isForOneParty);
        (activity.notEnoughSpaceLocId, activity.customerInteractionSfx) = (fullText, sound);
        (activity.customerStationAwaySign, activity.activityAnimator) = (AddAwaySign(name, sign), new());
        MakeTappable(place, StationState.WaitingForRequest, s_StationOutline);
        if (stand is { } spot)
        {
            AddDestination(place, spot, MarksOverStation(at));
            activity.tapNotifier = AddCall(place);
        }
        LetFurnish(place, name);
        Anchor(GameEntityTag.CustomerStationNotifications, place, Offset(0, -NoticeHeight));
        var emitter = Child("Emitter", Anchor(GameEntityTag.FlyToUILocation, place, Offset(0, -90)));
        activity.flyToUI = emitter.AddComponent<FlyToUIManager>();
        activity.flyToUI.curvePathManager = emitter.AddComponent<CurvePathManager>();
        foreach (var (i, look) in looks.Index())
            AddActivityTemplate($"{name}_{i + 1}", look, fronts?[i], places, guestScale);
        return place;
    }

    /// <summary>The pictures are behind the guests, who are sorted by their own feet.</summary>
    private void AddActivityTemplate(
        string name, (string Resting, string Busy) look, (string Resting, string Busy)? front, Vector2[] places,
        float guestScale)
    {
        var root = SceneObject.Draft(name);
        var list = Child("Places", root);
        list.AddComponent<CustomerStationSlotListComponentView>();
        foreach (var (i, at) in places.Index())
            Child($"Place {i + 1}", list, Offset(at.X, at.Y)).Transform.LocalScale = new Vector3(guestScale, guestScale, 1);
        list.AddComponent<NodeComponentView>().m_Children = [.. list.Children];
        root.AddComponent<NodeComponentView>().m_Children = [list];

        var depth = front is null ? 0 : InsideDepth;
        var body = Child("Body", root, Offset(0, -depth));
        body.AddComponent<SortingGroup>();
        var figures = new List<SkeletonAnimation> { AddActivityPicture(body, name, look, Offset(0, depth)) };
        if (front is { } shown)
            figures.Add(AddActivityPicture(root, $"{name}_front", shown, default));
        var motion = body.AddComponent<ActivityStationSlotAnimator>();
        (motion.m_OccupancyCheckParent, motion.m_SkeletonAnims) = (list.Children[0], [.. figures]);
        (motion.m_IdleLoopAnim, motion.m_BusyLoopAnim) = (Resting, Busy);
        m_ArtBundle.Add(name, root);
    }

    private SkeletonAnimation AddActivityPicture(
        SceneObject parent, string name, (string Resting, string Busy) look, Vector3 place)
    {
        var shape = new SkeletonDraft().Bone("thing", "").Slot("thing", "thing", m_Things.SpriteOf(look.Resting))
            .Picture("thing", Busy, m_Things.SpriteOf(look.Busy));
        shape.Clip(Resting).Last(1000);
        shape.Loop(Busy, 420).Show("thing", (0, Busy)).Turn("thing", (0, -0.8f), (210, 0.8f))
            .Squash("thing", (0, Vector2.One), (105, new Vector2(1.015f, 0.985f)), (210, Vector2.One));
        var figure = Child("Picture", parent, place).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName) = (m_ArtBundle.Add($"{name}_skeleton", shape.Finish()), Resting);
        return figure;
    }

    private SceneObject AddAwaySign(string name, string drawing)
    {
        var sign = Root($"{name} sign");
        // The pay for what the guests have had before rises in front of it.
        sign.AddComponent<SortingGroup>().SortingOrder = ServiceEffects.BelowOrders - 2;
        var board = Show(sign, "mark-away", default);
        var picture = Child("Sign", board.SceneObject, Offset(0, 53)).AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (m_Things.SpriteOf(drawing), 1);
        picture.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
        return sign;
    }

    /// <summary>Sign that hops over guests who wait for the heroine.</summary>
    private Animator AddCall(SceneObject place)
    {
        var call = Child("Call", place, Offset(0, -150));
        var mark = Show(call, "mark-call", default);
        mark.SortingLayer = SortingLayer.Named("World UI");
        mark.SceneObject.IsActive = false;
        var animator = call.AddComponent<Animator>();
        animator.Data = m_SceneBundle.Add($"{place.Name}_call", new AnimatorData()
            .AddState("None", new ClipDraft(call).Set(mark.SceneObject, part => part.IsActive, (0, false)).Finish())
            .AddState("CallToTap", loops: true, clip: new ClipDraft(call)
                .Set(mark.SceneObject, part => part.IsActive, (0, true))
                .Move(mark.SceneObject, (0, Vector2.Zero), (250, new Vector2(0, 0.16f), Ease.OutQuadratic),
                    (500, Vector2.Zero, Ease.InQuadratic), (900, Vector2.Zero))
                .Finish()));
        return animator;
    }
}
