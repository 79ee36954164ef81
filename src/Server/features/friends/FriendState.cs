namespace Marrowick.Server;

/// <summary>Whom the player has invited, and who has invited him.</summary>
[Saved("friends")]
internal sealed class FriendState
{
    /// <summary>Stands in the links that the player gives to his friends, so it is no secret. Empty before the first.</summary>
    public string Code { get; set; } = "";

    /// <summary>In the order in which they came.</summary>
    public List<Friendship> Invited { get; set; } = [];

    /// <summary>For having invited as many as count.</summary>
    public bool IsLastRewardPaid { get; set; }

    public bool HasGiftCard { get; set; }

    /// <summary>Null for whoever came by himself.</summary>
    public Friendship? Inviter { get; set; }

    /// <summary>Each of the two keeps what he gets for it.</summary>
    internal sealed class Friendship
    {
        /// <summary>The other one.</summary>
        public string PlayerId { get; set; } = "";

        /// <summary>So long the stars of the new one count. Unix milliseconds.</summary>
        public long Until { get; init; }

        /// <summary>Those of the new one.</summary>
        public int Stars { get; set; }

        /// <summary>For the new one's coming.</summary>
        public bool IsWelcomePaid { get; set; }

        /// <summary>For his stars.</summary>
        public bool IsMilestonePaid { get; set; }
    }
}
