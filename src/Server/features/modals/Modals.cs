/*
 * Offers windows, some with survey questions, at login and records the player's reply. IsDue
 * serves both directions: Describe sends the due windows with the login answer, and Complete
 * accepts a reply only while the window is due. ModalState keeps the memory between calls: Done
 * holds the ids of windows that are over, Answers the chosen answers by question, and IsNewcomer
 * the mark set on PlayerCreated.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Shows each window once, after the login at which it is due.</summary>
internal static class Modals
{
    [Listener]
    public static void Note(Turn turn, PlayerCreated created) => turn.State<ModalState>().IsNewcomer = true;

    /// <summary>Marks windows of passed levels as seen.</summary>
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        // At a first login PlayerCreated is told before PlayerPrepared, so IsNewcomer is already
        // set and windows for returning players are not marked here.
        if (turn.Trial is null)
            turn.State<ModalState>().Done.AddRange(FindDue(turn).Select(modal => modal.Id).ToArray());
    }

    /// <summary>
    /// Sending a window does not mark it, so it is sent again at later logins until Complete puts
    /// it in Done. Its expiry is counted from the present call.
    /// </summary>
    [AddsTo(AnswerPart.Login)]
    public static object Describe(Turn turn) => new
    {
        SystemModals = FindDue(turn).Select(modal => new ModalAnswer(
            modal.Id,
            modal.Questions,
            modal.Terms.RewardId > 0 ? Rewards.Describe(turn, modal.Terms.RewardId) : null,
            modal.Terms.Days > 0 ? turn.Now + modal.Terms.Days * Calendar.MillisecondsPerDay : null)
        {
            Looks = modal.Looks,
        }),
    };

    /// <summary>Pays once, and only for complete surveys. A survey that was closed early does not return.</summary>
    [Call("game/modal/complete")]
    public static CompleteAnswer Complete(Turn turn, CompleteRequest request)
    {
        var state = turn.State<ModalState>();
        var modal = Array.Find(turn.Rules.Get<ModalTable>().SystemModals, modal => modal.Id == request.ModalId)
            ?? throw new RefusedException($"there is no window {request.ModalId}");
        // Must come before the IsDue check, which would refuse a repeated call because the id is
        // in Done.
        if (state.Done.Contains(modal.Id))
            return new CompleteAnswer([]);
        if (!IsDue(turn, modal))
            throw new RefusedException($"window {modal.Id} is not due");
        // Marked before the answers are checked, so a dismissed or incomplete survey is over as
        // well.
        state.Done.Add(modal.Id);
        foreach (var response in request.Responses.Where(response => IsValid(modal, response)))
            state.Answers[response.Id] = response.Answers;
        // Invalid responses were not stored, so a question without a stored answer costs the
        // reward. A window without questions passes, since All is true for an empty array.
        if (!request.Dismissed && modal.Terms.RewardId > 0
            && modal.Questions.All(question => state.Answers.ContainsKey(question.Id)))
            turn.Grant(Rewards.ById(modal.Terms.RewardId));
        return new CompleteAnswer(turn.Granted);
    }

    private static ModalTable.Row[] FindDue(Turn turn) =>
        Array.FindAll(turn.Rules.Get<ModalTable>().SystemModals, modal => IsDue(turn, modal));

    private static bool IsDue(Turn turn, ModalTable.Row modal)
    {
        var (state, terms) = (turn.State<ModalState>(), modal.Terms);
        return !state.Done.Contains(modal.Id)
            && (!terms.ForReturning || !state.IsNewcomer)
            && (terms.After is not { } level || turn.State<LevelState>().IsPassed(level));
    }

    /// <summary>
    /// One unknown option rejects the whole response: with options 1 and 2, the answers [1, 2] are
    /// valid, but [1, 5] and [] are not.
    /// </summary>
    private static bool IsValid(ModalTable.Row modal, Response response) =>
        Array.Find(modal.Questions, question => question.Id == response.Id) is { } question
        && response.Answers.Length > 0
        && response.Answers.All(answer => Array.Exists(question.Answers, option => option.Id == answer));

    internal sealed record CompleteRequest(int ModalId, Response[] Responses, bool Dismissed);

    /// <param name="Id">Id of the question.</param>
    /// <param name="Answers">Ids of the chosen answers.</param>
    internal sealed record Response(int Id, int[] Answers, string Text = "");

    internal sealed record CompleteAnswer(ItemQuantity[] Rewards);

    /// <param name="Expires">Unix milliseconds; null for never.</param>
    internal sealed record ModalAnswer(int Id, ModalTable.Question[] Questions, RewardAnswer? Reward, long? Expires)
    {
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }
}
