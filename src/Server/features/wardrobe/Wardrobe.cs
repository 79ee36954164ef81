/*
 * Keeps which clothes a player owns and wears, sells single pieces and rewards complete sets.
 * Ownership is worked out on demand as the union of the new player's outfit from the rules and the
 * pieces in WardrobeState, so FindOwned is the place to ask and the saved list alone is not
 * enough. Buy grants an item of the piece type, which Add records or swaps for gems; sets reach
 * Add through Unfold. Answers describe the closet after the change, so build them last.
 */
namespace Marrowick.Server;

/// <summary>Clothes of the player's character.</summary>
internal static class Wardrobe
{
    /// <summary>
    /// These names tie granted and offered items to the methods marked with them below; an item's
    /// RefId is then a piece id or a set id.
    /// </summary>
    private const string PieceType = "avatarItem";
    private const string SetType = "avatarOutfit";
    private const string Outfit = "outfit";

    /// <summary>Id of the feature unlock for the closet.</summary>
    private const int Closet = 12;

    /// <summary>Pearls that the player gets for a piece that they already own.</summary>
    private const int GemsInstead = 3;

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { Avatar = DescribeAvatar(turn), Closet = DescribeCloset(turn) };

    /// <summary>
    /// Puts on the pieces. Skips pieces that the player does not own, and conflicting ones: the game cannot display
    /// them.
    /// </summary>
    [Call("game/avatar/update")]
    public static AvatarAnswer Dress(Turn turn, DressRequest request)
    {
        // Ownership is computed once here, as the filter below tests it for each requested id.
        var (table, owned) = (turn.Rules.Get<WardrobeTable>(), FindOwned(turn));
        // The first owned piece of each WornAs wins: of hats 5 and 7, requested in that order, 5
        // stays. Terms is read from the table, so a piece that players may own needs its row
        // there.
        var worn = request.PlayerAvatar.ItemIds
            .Where(owned.Contains)
            .Select(id => table.Find(id)!)
            .DistinctBy(piece => piece.Terms.WornAs)
            .ToArray();
        // Without a worn outfit the character gets the initial one: with first outfit [1, 2] and
        // only hat 5 requested, Worn becomes [1, 2, 5].
        var usual = worn.Any(piece => piece.Terms.WornAs == Outfit) ? [] : FirstOutfit(turn);
        turn.State<WardrobeState>().Worn = [.. usual, .. worn.Select(piece => piece.Id)];
        return new AvatarAnswer(DescribeAvatar(turn));
    }

    /// <summary>Pieces without a price are only for developers.</summary>
    [Call("game/avatar/closet/purchase")]
    public static PurchaseAnswer Buy(Turn turn, PurchaseRequest request)
    {
        var piece = turn.Rules.Get<WardrobeTable>().Find(request.ItemId)
            ?? throw new RefusedException($"there is no piece of clothing {request.ItemId}");
        // Must come before the payment: otherwise a repeated purchase would cost again, and Add
        // would give only gems for it.
        if (Owns(turn, piece.Id))
            return new PurchaseAnswer(DescribeCloset(turn), [], []);
        // Null and empty costs both mean not for sale. A developer passes with an empty price and
        // gets the piece free.
        var costs = piece.Costs ?? [];
        if (costs.Length == 0 && !turn.Options.IsDeveloper)
            throw new RefusedException($"piece {piece.Id} is not for sale");
        turn.Pay(costs);
        turn.Grant(new ItemQuantity(PieceType, piece.Id, 1));
        return new PurchaseAnswer(DescribeCloset(turn), turn.Granted, costs);
    }

    /// <summary>Repeated calls return the current state.</summary>
    [Call("game/avatar/closet/reward/collect")]
    public static SetAnswer Collect(Turn turn, SetRequest request)
    {
        var collected = turn.State<WardrobeState>().SetsCollected;
        // Checked before the table is read, so a repeated call is answered without a second
        // reward, even if the set is no longer listed.
        if (collected.Contains(request.AvatarSetId))
            return new SetAnswer([], DescribeCloset(turn));
        var set = Array.Find(turn.Rules.Get<WardrobeTable>().AvatarItemSets, set => set.Id == request.AvatarSetId)
            ?? throw new RefusedException($"there is no set of clothes {request.AvatarSetId}");
        if (!IsComplete(turn, set.Id))
            throw new RefusedException($"set of clothes {set.Id} is not complete");
        // This list belongs to the saved state, so adding the id is what blocks a second reward.
        collected.Add(set.Id);
        turn.Grant(Rewards.ById(set.RewardId));
        return new SetAnswer(turn.Granted, DescribeCloset(turn));
    }

    /// <summary>
    /// Returned items take the place of the granted piece; null means that the piece itself was
    /// recorded.
    /// </summary>
    [Grants(PieceType)]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity piece)
    {
        // Owns also covers the first outfit, so its pieces are exchanged too and do not enter the
        // saved list.
        if (Owns(turn, piece.RefId))
            return [ItemQuantity.Gems(GemsInstead)];
        turn.State<WardrobeState>().Pieces.Add(piece.RefId);
        return null;
    }

    /// <summary>Expands a set into its pieces.</summary>
    [Grants(SetType)]
    public static IEnumerable<ItemQuantity> Unfold(Turn turn, ItemQuantity set) =>
        turn.Rules.Get<WardrobeTable>().PiecesOf(set.RefId).Select(id => new ItemQuantity(PieceType, id, 1));

    [Offers(PieceType)]
    public static bool IsOffered(Turn turn, ItemQuantity piece) =>
        Inventory.HasUnlocked(turn, Closet) && !Owns(turn, piece.RefId);

    /// <summary>
    /// One owned piece is enough to withdraw the whole set, so that a buyer does not get gems for
    /// part of it.
    /// </summary>
    [Offers(SetType)]
    public static bool IsSetOffered(Turn turn, ItemQuantity set) =>
        Unfold(turn, set).All(piece => IsOffered(turn, piece));

    /// <summary>Ids of all pieces that the player owns.</summary>
    public static int[] FindOwned(Turn turn) => [.. FirstOutfit(turn).Union(turn.State<WardrobeState>().Pieces)];

    /// <summary>
    /// Builds the whole union on each call. To test many ids, call FindOwned once and reuse the
    /// result.
    /// </summary>
    public static bool Owns(Turn turn, int pieceId) => FindOwned(turn).Contains(pieceId);

    /// <summary>Number of pieces of the set that the player owns.</summary>
    public static int CountOwned(Turn turn, int setId) =>
        turn.Rules.Get<WardrobeTable>().PiecesOf(setId).Count(FindOwned(turn).Contains);

    /// <summary>Returns whether the player owns all pieces of the set.</summary>
    private static bool IsComplete(Turn turn, int setId) =>
        turn.Rules.Get<WardrobeTable>().PiecesOf(setId).All(FindOwned(turn).Contains);

    /// <summary>
    /// Read from the current rules and not saved, so changing the outfit there changes what
    /// existing players own.
    /// </summary>
    private static int[] FirstOutfit(Turn turn) => turn.Rules.Get<NewPlayerTable>().NewPlayer.Outfit;

    private static Pieces DescribeAvatar(Turn turn) =>
        new(1, turn.State<WardrobeState>().Worn is [_, ..] worn ? worn : FirstOutfit(turn));

    private static ClosetAnswer DescribeCloset(Turn turn) =>
        new(1, FindOwned(turn), turn.State<WardrobeState>().SetsCollected);

    internal sealed record Pieces(int Id, int[] ItemIds);

    internal sealed record ClosetAnswer(int Id, int[] ItemIds, List<int> ItemSetRewardsCollected);

    internal sealed record DressRequest(Pieces PlayerAvatar);

    internal sealed record AvatarAnswer(Pieces Avatar);

    internal sealed record PurchaseRequest(int ItemId);

    internal sealed record PurchaseAnswer(ClosetAnswer Closet, ItemQuantity[] Rewards, ItemQuantity[] Costs);

    internal sealed record SetRequest(int AvatarSetId);

    internal sealed record SetAnswer(ItemQuantity[] Rewards, ClosetAnswer Closet);
}
