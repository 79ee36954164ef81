namespace Marrowick.Server;

/// <summary>Friends that the player has invited, and the one who has invited the player.</summary>
[Saved("friends")]
internal sealed class FriendState
{
    /// <summary>Public code in the player's invitation links. Empty before the first link.</summary>
    public string Code { get; set; } = "";

    /// <summary>Friends in the order of their arrival.</summary>
    public List<Friendship> Invited { get; set; } = [];

    /// <summary>Whether the reward for having invited all friends was paid.</summary>
    public bool IsLastRewardPaid { get; set; }

    public bool HasGiftCard { get; set; }

    /// <summary>Null if the player was not invited.</summary>
    public Friendship? Inviter { get; set; }

    /// <summary>An invitation, from the point of view of one of the two. Both store their own.</summary>
    internal sealed class Friendship
    {
        /// <summary>Id of the other player.</summary>
        public string PlayerId { get; set; } = "";

        /// <summary>Unix milliseconds until which the invited player's stars count.</summary>
        public long Until { get; init; }

        /// <summary>Stars of the invited player.</summary>
        public int Stars { get; set; }

        /// <summary>Whether the reward for the invited player's arrival was paid.</summary>
        public bool IsWelcomePaid { get; set; }

        /// <summary>Whether the reward for the invited player's stars was paid.</summary>
        public bool IsMilestonePaid { get; set; }
    }
}
