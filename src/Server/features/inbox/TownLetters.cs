namespace Marrowick.Server;

/// <summary>Letters from the characters.</summary>
internal static class TownLetters
{
    /// <summary>Id in the table of feature unlocks.</summary>
    private const int Episodes = 34;

    private const int WelcomeCoins = 100;

    private const int FirstVenue = 1;

    /// <summary>Prepared players of later restaurants have read them all.</summary>
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        if (!player.IsNew || turn.Trial is not null || player.Last.VenueId <= FirstVenue)
            return;
        var state = turn.State<InboxState>();
        (state.IsWelcomed, state.Season) = (true, Calendar.SeasonOf(turn.Now));
    }

    /// <summary>Sends letters that are due at login, including those that older saves have missed.</summary>
    [Listener]
    public static void Write(Turn turn, PlayerLoggedIn login)
    {
        var state = turn.State<InboxState>();
        if (!state.IsWelcomed)
        {
            state.IsWelcomed = true;
            Inbox.Send(turn, new Letter(
                "letter:welcome:subject", "letter:welcome:body", ItemQuantity.Coins(WelcomeCoins))
            {
                Sender = "mabel",
            });
        }
        var season = Calendar.SeasonOf(turn.Now);
        if (season == state.Season || !Inventory.HasUnlocked(turn, Episodes))
            return;
        state.Season = season;
        Inbox.Send(turn, new Letter("letter:season:subject", "letter:season:body")
        {
            DeepLink = "marrowick://secret_menu",
            DeepLinkAction = "letter:season:link",
            EventEnd = Calendar.RunAround(RunKind.Episode, turn.Now).End,
        });
    }
}
