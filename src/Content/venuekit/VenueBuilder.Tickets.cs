using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>The cook's tickets and his clock.</remarks>
internal abstract partial class VenueBuilder
{
    /// <summary>Pixels between two tickets.</summary>
    private protected const float TicketStep = 33;

    private const int TicketSlots = 4;

    /// <summary>Distance from the top of the rail to the last ticket.</summary>
    private protected const float RailLength = 148;

    private const float TopTicket = RailLength - TicketStep * (TicketSlots - 1);

    /// <summary>Distance that a ticket falls to the top of the rail, where the current one hangs.</summary>
    private const float TicketFall = RailLength + TicketStep;

    private protected const float ClockSize = 60;

    /// <param name="hang">Distance from the rail to the edge of a ticket.</param>
    private protected SceneObject AddRail(Vector2 at, float hang = 4)
    {
        var rail = Root("Rail", At(at));
        ShowInChapters(rail);
        Show(rail, "st-hatch-rail", default).SceneObject.Transform.LocalScale = new Vector3(0.94f, 0.94f, 1);
        var slots = Child("Slots", rail);
        slots.AddComponent<TicketQueueSlotsParentView>();
        var places = Enumerable.Range(0, TicketSlots)
            .Select(i => Child($"Slot {i + 1}", slots, Offset(hang, TopTicket + TicketStep * i)))
            .ToArray();
        slots.AddComponent<NodeComponentView>().m_Children = places;
        var start = Child("Start", rail, Offset(hang, TopTicket - TicketFall));
        start.AddComponent<TicketQueueSpawnStationView>();
        start.AddComponent<NodeComponentView>();
        return rail;
    }

    private protected SceneObject AddHelperClock(Vector2 at)
    {
        const float size = ClockSize;
        var clock = Pane.InWorld("Cook's Clock", m_InGame, new Vector2(size), SortingLayer.Named("World BG Overlay"));
        clock.Object.Transform.LocalPosition = At(at);
        m_Roots.Add(clock.Object);
        ShowInChapters(clock.Object);
        clock.Object.AddComponent<HelperTimerComponentView>();
        clock.Object.AddComponent<HelperClock>().m_Group = clock.Object.AddComponent<CanvasGroup>();
        var face = clock.Object.AddComponent<CountDownTimerUI>();
        clock.Picture("station-timer", size / 2, size / 2);
        face.countDownFillPercentageImage = clock.Picture("station-timer-fill", size / 2, size / 2);
        face.countDownFillPercentageImage.Mode = ImageMode.Radial;
        (face.countDownFillPercentageImage.FillOrigin, face.countDownFillPercentageImage.FillsClockwise) =
            (Side.Top, true);
        face.countDownFillPercentageImage.FillAmount = 0;
        face.countDownRotateTickImage = clock.Picture("station-timer-hand", size / 2, size / 2);
        face.m_InactiveWhilePausedByBoost = face.countDownFillPercentageImage.SceneObject;
        // Shows the guest who keeps him from cooking. In a part of its own, since the clock shows its parts in its chapters.
        var cause = clock.Part("Cause", new Rect(0, 0, size, size)).With(m_Build.Art("portraits"))
            .Picture("vera-default", size / 2, size / 2, 0.8f).SceneObject;
        (face.m_ActiveWhilePausedByBoost, cause.IsActive) = (cause, false);
        // The clock runs while he cooks.
        var pot = clock.Part("Cooking", new Rect(0, 0, size, size)).With(m_Build.Kit)
            .Picture("icon-pot", size * 0.86f, size * 0.86f, 0.7f).SceneObject;
        clock.Object.AddComponent<HelperActivityIndicatorsComponentView>().m_Component.greenLight = pot;
        pot.IsActive = false;
        return clock.Object;
    }
}
