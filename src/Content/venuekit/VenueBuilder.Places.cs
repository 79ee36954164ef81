using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Parts of places for guests and of stations.</remarks>
internal abstract partial class VenueBuilder
{
    /// <summary>Height over a table, between the heads of its guests.</summary>
    private protected const float NoticeHeight = 330;

    /// <summary>Pixels from the foot of a station to its timer.</summary>
    private protected const float TimerX = 46, TimerY = -136;

    private protected readonly StationStateMap m_WorkMap;

    private protected static StationStateMap MakeMap(params (StationState State, string Animation)[] entries) => new()
    {
        m_StateMap = Array.ConvertAll(entries, entry => new StationStateMap.StationStateKeyValuePair
        {
            Key = entry.State, Value = entry.Animation, Loop = entry.Animation == StationClips.Idle,
        }),
    };

    /// <summary>Adds the positions of a guest's area of effect and coin meter.</summary>
    /// <param name="meterX">Horizontal offset of the coin meter, away from the orders of the table in front.</param>
    /// <param name="areaY">Distance of the area's centre below the foot of the table.</param>
    private protected static void AddAbilityPlaces(SceneObject table, float meterX = 0, float areaY = 4)
    {
        Anchor(GameEntityTag.AreaOfEffectSource, table, Offset(0, areaY));
        Anchor(GameEntityTag.CustomerCoinMeterLocation, table, Offset(meterX, 10));
    }

    /// <summary>Adds the positions of words of praise and of chain lengths.</summary>
    /// <returns>Place of the words of praise.</returns>
    private protected static SceneObject AddNotices(SceneObject table, Vector3 praise, Vector3 chain)
    {
        Anchor(GameEntityTag.ChainBonusLocation, table, chain);
        Child("NewPlace", table, Offset(0, -60)).AddComponent<NewPlaceSign>().m_Name = table.Name;
        return Anchor(GameEntityTag.CustomerStationNotifications, table, praise);
    }

    /// <summary>Lets guests at a table speak below their order.</summary>
    private protected static void AddSpeechAnchor(SceneObject table) =>
        table.AddComponent<SpeechBubbleAnchorComponentView>().m_Component.layoutPosition = SpeechBubbleAnchor.TOP;

    private protected static void AddTimerPlace(SceneObject place, float x = TimerX, float y = TimerY) =>
        Child("Timer", place, Offset(x, y)).AddComponent<GameEntityTagsComponentView>().m_Component.tags =
            [GameEntityTag.CustomStationTimerParent, GameEntityTag.StationTimerWorldLocation];

    private protected static void MakeTappable(SceneObject place, StationState state, Vector2[] outline)
    {
        var collider = place.AddComponent<PolygonCollider>();
        collider.Points = [.. outline.Select(point => Offset(point.X, point.Y).AsVector2())];
        place.AddComponent<TappableComponentView>().m_Component.collider = collider;
        place.AddComponent<StationStateComponentView>().m_Component.value = state;
    }

    private protected SceneObject AddPicture(string drawing, SceneObject parent, Vector3 place, Artwork? art = null)
    {
        var made = Child(drawing, parent, place);
        made.AddComponent<SpriteRenderer>().Sprite = (art ?? m_Things).SpriteOf(drawing);
        return made;
    }

    private protected SpriteRenderer Show(SceneObject parent, string drawing, Vector3 place, int order = 0)
    {
        var picture = Child(drawing, parent, place).AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (m_InGame.SpriteOf(drawing), order);
        return picture;
    }

    private StationStateMap AddWorkMap() => m_ArtBundle.Add("station_work_map", MakeMap(
        (StationState.Vacant, StationClips.Idle), (StationState.WaitingForRequest, StationClips.Idle),
        (StationState.Requesting, StationClips.Work), (StationState.Processing, StationClips.Work)));
}
