/*
 * Links an e-mail address to a player in two steps, and mails a recovery code to the confirmed
 * address when asked. Link stores the address as pending with the hash of a code and mails the
 * code. Validate checks the code, makes the address the confirmed one and enters it in the address
 * book, a shared state that maps addresses to player ids. Recover has no session, so it finds the
 * player through that book. The book and the player's own AddressState must change together, as
 * Validate and Forget do.
 */
using System.Net.Mail;

namespace Marrowick.Server;

/// <summary>E-mail addresses: players verify theirs, and can use it to recover their town.</summary>
internal static class Addresses
{
    public const string RecoveryPath = "recovery/email";

    private const string Errors = "ConnectEmail:EmailValidate:ErrorMessage:";
    private const int LongestAddress = 254;
    /// <summary>
    /// Applies per player and hour, separately to verification and recovery e-mails, so that
    /// recovery requests do not use up a player's verification e-mails.
    /// </summary>
    private const int MostLetters = 5;
    private const int MostWrongCodes = 5;
    private const long Minute = 60 * 1000;

    [Call("game/player/email")]
    public static void Link(Turn turn, AddressRequest request)
    {
        if (request.SweepstakesEmail)
            throw new RefusedException("Sweepstakes:NotAvailable");
        var address = request.Email.Trim();
        if (!IsValid(address))
            throw new RefusedException($"{Errors}BadEmail");
        // Players may link an address that they already own; only another owner refuses the call.
        if (FindOwner(turn, address) is { } owner && owner != turn.PlayerId)
            throw new RefusedException($"{Errors}EmailTaken");
        var state = turn.State<AddressState>();
        if (!MayWrite(turn, state.CodeLetters))
            throw new RefusedException($"{Errors}TooManyLetters");
        // The new code replaces the previous one and resets the count of wrong codes. It expires
        // as soon as Now reaches CodeUntil, 30 * 60,000 = 1,800,000 ms later.
        var code = Secrets.MakeNumber();
        (state.Pending, state.WantsOffers) = (address, request.SubscribeToOffers);
        (state.CodeHash, state.CodeUntil, state.WrongCodes) = (HashFor(turn, code), turn.Now + 30 * Minute, 0);
        Mail.Send(turn, turn.PlayerId, address, "Confirm", code);
    }

    [Call("game/player/email/validate")]
    public static void Validate(Turn turn, CodeRequest request)
    {
        var state = turn.State<AddressState>();
        if (state.Pending == "" || state.CodeUntil <= turn.Now || state.WrongCodes == MostWrongCodes
            || state.CodeHash != HashFor(turn, request.Token))
        {
            // Expired codes count too. The count stops at 5 because the check above tests for
            // equality; from then on even the right code is refused, until Link resets the count.
            state.WrongCodes = Math.Min(state.WrongCodes + 1, MostWrongCodes);
            // The exception rolls back the turn, so the count has to be saved before it, or wrong
            // codes would never add up.
            turn.SaveNow<AddressState>(turn.PlayerId);
            throw new RefusedException($"{Errors}InvalidCode");
        }
        // Another player may have confirmed the address since Link checked it.
        if (FindOwner(turn, state.Pending) is { } owner && owner != turn.PlayerId)
            throw new RefusedException($"{Errors}EmailTaken");
        var owners = turn.SharedState<AddressBookState>().Owners;
        // Removing comes first: if the player confirms the same address again, the reverse order
        // would delete the new entry.
        owners.Remove(KeyOf(state.Confirmed));
        owners[KeyOf(state.Pending)] = turn.PlayerId;
        (state.Confirmed, state.Pending, state.CodeHash) = (state.Pending, "", "");
        Reward(turn, state);
    }

    /// <summary>The answer does not reveal whether the address is known.</summary>
    [Call(RecoveryPath, NeedsSession = false)]
    public static void Recover(Turn turn, RecoveryRequest request)
    {
        if (FindOwner(turn, request.Email.Trim()) is not { } player)
            return;
        // The turn has no player here, so the owner's state is loaded by id; the counted e-mail is
        // saved with it.
        var state = turn.StateOf<AddressState>(player);
        if (MayWrite(turn, state.RecoveryLetters))
            Mail.Send(turn, player, state.Confirmed, "Recover", SyncCodes.Make(turn, player));
    }

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn)
    {
        var state = turn.State<AddressState>();
        return new
        {
            Email = state.Confirmed,
            IsEmailRewardRedeemed = state.IsRewarded,
            IsEmailOfferRewardRedeemed = state.IsOfferRewarded,
        };
    }

    [AddsTo(AnswerPart.Login)]
    public static object DescribePending(Turn turn) => new { UnverifiedEmail = turn.State<AddressState>().Pending };

    [Listener]
    public static void Forget(Turn turn, PlayerDeleted player)
    {
        // The book is shared state, which is not deleted with the player; a leftover entry would
        // keep the address taken.
        turn.SharedState<AddressBookState>().Owners.Remove(KeyOf(turn.State<AddressState>().Confirmed));
        Mail.DeleteAll(turn);
    }

    /// <summary>Sent as a letter, because the answer has no member for it.</summary>
    private static void Reward(Turn turn, AddressState state)
    {
        var (constants, costs) = (turn.Rules.Get<AccountTable>().Constants, turn.Rules.Get<CostTable>());
        var gift = new List<ItemQuantity>();
        if (!state.IsRewarded)
            gift.AddRange(costs.Find(constants.EmailValidationCostId));
        // Paid once per player, not per address: whoever confirms first without offers and later
        // with them gets only this part the second time.
        if (state.WantsOffers && !state.IsOfferRewarded)
        {
            gift.AddRange(costs.Find(constants.EmailAcceptOffersCostId));
            Mail.Send(turn, turn.PlayerId, state.Confirmed, "Postcard", "POSTCARD");
        }
        (state.IsRewarded, state.IsOfferRewarded) = (true, state.IsOfferRewarded || state.WantsOffers);
        if (gift.Count > 0)
            Inbox.Send(turn, new Letter("letter:address:subject", "letter:address:body", ItemQuantity.Join(gift)));
    }

    /// <summary>Applies the rate limit, and counts the e-mail if it may be sent.</summary>
    private static bool MayWrite(Turn turn, List<long> letters)
    {
        // An e-mail sent at 0 still counts at 3,599,999 ms and is dropped at 3,600,000 ms.
        letters.RemoveAll(sent => sent + 60 * Minute <= turn.Now);
        if (letters.Count >= MostLetters)
            return false;
        letters.Add(turn.Now);
        return true;
    }

    /// <summary>Rejects line breaks too, which would inject a header into the e-mail.</summary>
    private static bool IsValid(string address) =>
        address.Length <= LongestAddress
        && address.All(static sign => sign is > ' ' and <= '~' and not ('<' or '>' or '"' or ',' or ';' or ':' or '(' or ')'))
        && MailAddress.TryCreate(address, out var parsed) && parsed.Address == address
        && parsed.Host.All(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '.' or '-');

    private static string? FindOwner(Turn turn, string address) =>
        turn.SharedState<AddressBookState>().Owners.GetValueOrDefault(KeyOf(address));

    private static string KeyOf(string address) => address.ToLowerInvariant();

    /// <summary>
    /// Link and Validate must hash alike. The player id ties the code to one player, and trimming
    /// forgives spaces around a typed code.
    /// </summary>
    private static string HashFor(Turn turn, string code) => Secrets.Hash($"{turn.PlayerId} {code.Trim()}");

    internal sealed record AddressRequest(string Email, bool SubscribeToOffers, bool SweepstakesEmail = false);

    internal sealed record CodeRequest(string Token);

    internal sealed record RecoveryRequest(string Email);
}
