/*
 * Fills the player's FriendState with made-up friends when the trial "friends" is on. The trial's
 * value picks the case: "invited" sets only an inviter, "none" adds nobody, "two" leaves two
 * invited friends, and other values give three.
 */
namespace Marrowick.Server;

/// <summary>The trial "friends": creates friends for the player.</summary>
internal static class FriendTrial
{
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        if (turn.Trial is not { Name: "friends", Value: var value })
            return;
        var state = turn.State<FriendState>();
        if (value == "invited")
        {
            state.Inviter = Meet("Captain Jo", 3005, stars: 0);
            return;
        }
        if (value == "none")
            return;
        // The three differ in stars and in whether the arrival was paid, so the last one still has
        // a reward waiting.
        state.Invited =
        [
            Meet("Skipper Anna", 3002, stars: 15, isWelcomePaid: true),
            Meet("Baker Tom", 3003, stars: 6, isWelcomePaid: true),
            Meet("Sailor Mia", 3001, stars: 1),
        ];
        // Drops the friend with 15 stars.
        if (value == "two")
            state.Invited.RemoveAt(0);

        FriendState.Friendship Meet(string name, int picture, int stars, bool isWelcomePaid = false)
        {
            var id = turn.NewId();
            // The profile is stored under the same id as the friendship, so the friend has a name
            // and a picture.
            turn.SharedState<ProfileState>().Players.Add(id, new ProfileState.Profile { Name = name, MementoId = picture });
            return new FriendState.Friendship
            {
                PlayerId = id,
                Until = turn.Now + 20 * Calendar.MillisecondsPerDay,
                Stars = stars,
                IsWelcomePaid = isWelcomePaid,
            };
        }
    }
}
