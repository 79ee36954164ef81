namespace Marrowick.Game;

/// <summary>Selection events. Subscriptions outlive the controller, but not the engine.</summary>
public sealed partial class LevelSelectionController
{
    /// <summary>Raised on each selection, even of the same venue or null.</summary>
    public static event Action<Venue?> OnVenueSelected
    {
        add => Subscribers.VenueSelected += value;
        remove => Subscribers.VenueSelected -= value;
    }

    /// <summary>Raised after <see cref="OnVenueSelected"/>. Receives the new and the previous venue.</summary>
    public static event Action<Venue?, Venue?> OnVenueChanged
    {
        add => Subscribers.VenueChanged += value;
        remove => Subscribers.VenueChanged -= value;
    }

    public static event Action<Chapter?> OnChapterSelected
    {
        add => Subscribers.ChapterSelected += value;
        remove => Subscribers.ChapterSelected -= value;
    }

    /// <summary>Raised only when the chapter changes. Receives the new and the previous chapter.</summary>
    public static event Action<Chapter?, Chapter?> OnVenueChapterChanged
    {
        add => Subscribers.VenueChapterChanged += value;
        remove => Subscribers.VenueChapterChanged -= value;
    }

    /// <summary>Raised only for events on the map. Receives the new and the previous instance.</summary>
    public static event Action<LTEventInstance?, LTEventInstance?> OnLTEventInstanceSelectionChanged
    {
        add => Subscribers.LTEventInstanceSelectionChanged += value;
        remove => Subscribers.LTEventInstanceSelectionChanged -= value;
    }

    private static Listeners Subscribers => GameState.Of<Listeners>();

    private sealed class Listeners
    {
        public Action<Venue?>? VenueSelected;
        public Action<Venue?, Venue?>? VenueChanged;
        public Action<Chapter?>? ChapterSelected;
        public Action<Chapter?, Chapter?>? VenueChapterChanged;
        public Action<LTEventInstance?, LTEventInstance?>? LTEventInstanceSelectionChanged;
    }
}
