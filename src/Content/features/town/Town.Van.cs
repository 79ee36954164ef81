using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.MapCookingEventActivator;

namespace Marrowick.Content;

/// <remarks>The fish van on the quay. It comes on Monday and opens on Tuesday.</remarks>
internal sealed partial class Town
{
    private const int CookingEvent = 2;

    private static readonly Vector2 s_VanPlace = new(1150, 515);

    public void AddVan()
    {
        var place = Spot("Fish van", Root, s_VanPlace.X, s_VanPlace.Y);
        var (shut, open) = (Show(place, m_Art, "van-shut").SceneObject, Show(place, m_Art, "van-open").SceneObject);
        foreach (var look in new[] { shut, open })
            look.Transform.LocalScale = new Vector3(0.32f, 0.32f, 1);
        var activator = place.AddComponent<MapCookingEventActivator>();
        activator.m_ObjectActivations =
        [
            When(shut, EventState.Pending, EventState.Ended, EventState.Inactive),
            When(open, EventState.Active),
        ];
        (shut.IsActive, open.IsActive) = (false, false);
        foreach (var look in new[] { shut, open })
        {
            Outline(look, m_Art.SpriteOf(look == open ? "van-open" : "van-shut"));
            var button = look.AddComponent<MapCookEventButton>();
            (button.mapTapPriority, button.m_EventId, button.m_PunchRoot) = (SignPriority, CookingEvent, look);
            button.m_RequiredBundles = m_Build.AssetSets.Find(AssetRequirementNames.kCookingEventDLC);
            var middle = place.Transform.Position;
            (button.m_ZoomToCenter, button.m_ZoomToOrthoSize) = (new Vector2(middle.X, middle.Y), 4);
        }
    }

    /// <summary>In all other states it is hidden.</summary>
    private static ObjectActivation When(SceneObject look, params EventState[] states) => new()
    {
        m_MapObject = look,
        m_EventStates = [.. Enum.GetValues<EventState>().Select(state =>
            new ObjectActivationState { m_EventState = state, m_Active = states.Contains(state) })],
    };
}
