namespace Marrowick.Game;

/// <summary>Selection events. Subscriptions outlive the controller, but not the engine.</summary>
public sealed partial class LevelSelectionController
{
    /// <summary>Raised on each selection, even of the same venue or null.</summary>
    public static event Action<Venue?> OnVenueSelected
    {
        add => Heard.VenueSelected += value;
        remove => Heard.VenueSelected -= value;
    }

    /// <summary>Raised after <see cref="OnVenueSelected"/>. Receives the new and the previous venue.</summary>
    public static event Action<Venue?, Venue?> OnVenueChanged
    {
        add => Heard.VenueChanged += value;
        remove => Heard.VenueChanged -= value;
    }

    public static event Action<Chapter?> OnChapterSelected
    {
        add => Heard.ChapterSelected += value;
        remove => Heard.ChapterSelected -= value;
    }

    /// <summary>Raised only when the chapter changes. Receives the new and the previous chapter.</summary>
    public static event Action<Chapter?, Chapter?> OnVenueChapterChanged
    {
        add => Heard.VenueChapterChanged += value;
        remove => Heard.VenueChapterChanged -= value;
    }

    /// <summary>Raised only for events on the map. Receives the new and the previous instance.</summary>
    public static event Action<LTEventInstance?, LTEventInstance?> OnLTEventInstanceSelectionChanged
    {
        add => Heard.LTEventInstanceSelectionChanged += value;
        remove => Heard.LTEventInstanceSelectionChanged -= value;
    }

    private static Listeners Heard => GameState.Of<Listeners>();

    private sealed class Listeners
    {
        public Action<Venue?>? VenueSelected;
        public Action<Venue?, Venue?>? VenueChanged;
        public Action<Chapter?>? ChapterSelected;
        public Action<Chapter?, Chapter?>? VenueChapterChanged;
        public Action<LTEventInstance?, LTEventInstance?>? LTEventInstanceSelectionChanged;
    }
}
