using System.Globalization;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Shows speech bubbles. A request may be rejected by chance, during a pause, or for a more important remark by the
/// same speaker. Remarks about the player's last action end with the next one, once they could be read. Explanations wait
/// until the speaker's previous remark could be read, except for those of what has just happened. An answer interrupts them.
/// </summary>
public sealed class SpeechBubbleSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, IExecuteSystem
{
    private const string DefaultAnimator = "CharacterSpeechBubble";

    /// <summary>Quick players are at the next station before they notice the answer to their last click.</summary>
    private const long MillisecondsToRead = 1500;

    /// <summary>Explanations are longer than answers, and nobody waits for them.</summary>
    private const long MillisecondsToLearn = 3000;

    /// <summary>Longer than any remark of a guest in line is shown.</summary>
    private const long MillisecondsInLine = 10000;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Speakers = contexts.game.GetGroup(GameMatcher.SpeechBubbleSpeaker);

    /// <summary>Unix times in milliseconds, by reaction.</summary>
    private readonly Dictionary<string, long> m_ReactionPlayedTimes = [];

    /// <summary>Last remark of each speaker, by entity id.</summary>
    private readonly Dictionary<int, Remark> m_Said = [];

    /// <summary>Entity ids of who has begun to speak in this frame. Their bubbles become visible in the next one.</summary>
    private readonly HashSet<int> m_Beginning = [];

    /// <summary>Why the helper has stopped, by entity id. He says it again whenever he is silent.</summary>
    private readonly Dictionary<int, Remark> m_Lasting = [];

    /// <summary>Whether the player has never been told before why the helper stops.</summary>
    private bool m_IsStopNew;

    /// <summary>Explanations whose speaker has just said something else.</summary>
    private readonly List<Remark> m_Waiting = [];

    /// <summary>Returns whether a remark has been shown since the game was started.</summary>
    public static bool HasBeenSaid(string reactionId) => GameState.Of<Remarks>().Said.Contains(reactionId);

    /// <summary>Call when the player has learned in another way what a remark explains.</summary>
    public static void TreatAsSaid(string reactionId) => GameState.Of<Remarks>().Said.Add(reactionId);

    public void Initialize()
    {
        m_ReactionPlayedTimes.Clear();
        m_Said.Clear();
        m_Lasting.Clear();
        m_Waiting.Clear();
    }

    void IExecuteSystem.Execute()
    {
        m_Beginning.Clear();
        Execute();
        SayWaiting();
        foreach (var (id, remark) in m_Lasting)
        {
            if (m_Context.GetEntityWithId(id) is { hasSpeechBubbleSpeaker: true } speaker && !IsSpeaking(speaker))
                Show(speaker, remark);
        }
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SpeechBubbleReaction.Added(), GameMatcher.HideSpeechBubble.Added(),
            GameMatcher.Visited.Added(), GameMatcher.CustomerVisited.Added(), GameMatcher.LevelEndDelay.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasSpeechBubbleReaction || entity.hasHideSpeechBubble || entity.hasLevelEndDelay || IsAction(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Before the remarks about these actions.
        foreach (var station in entities.FindAll(IsAction))
            EndRemarks(station);
        if (entities.Exists(static entity => entity.hasLevelEndDelay))
            EndAll();
        foreach (var entity in entities)
        {
            if (entity.hasLevelEndDelay || IsAction(entity))
                continue;
            if (entity.hasHideSpeechBubble)
                Hide(entity.hideSpeechBubble);
            if (!m_Context.hasLevelEndDelay && entity.hasSpeechBubbleReaction)
                React(entity.speechBubbleReaction);
            entity.Destroy();
        }
    }

    private static bool ShowsBubble(GameEntity speaker) =>
        speaker is { hasSpeechBubbleSpeaker: true, hasSpeechBubble: true }
        && speaker.speechBubbleSpeaker.text is var text && text != null && text.IsActiveInTree;

    /// <returns>Empty when there is no text for this venue.</returns>
    private static string GetTextKey(SpeechBubbleConfig? config)
    {
        if (config is not { stringKey.Length: > 0 })
            return "";
        var (strings, venueId) = (StringManager.Instance, LevelSelectionController.Instance.GetSelectedVenueId());
        var key = config.stringKey.Replace("[VENUE]", venueId.ToString(CultureInfo.InvariantCulture));
        if (strings.HasString(key))
            return key;
        var otherwise = VenueClientConfigManager.Instance.GetArchetype(venueId) == Venue.Archetype.Hotel
            ? config.defaultHotelStringKey
            : config.defaultDinerStringKey;
        return strings.HasString(otherwise) ? otherwise : "";
    }

    private static void Play(SpeechBubbleSpeakerComponent speaker, string state)
    {
        if (speaker.animator != null)
            speaker.animator.Play(
                $"{(speaker.animatorAssetName.Length > 0 ? speaker.animatorAssetName : DefaultAnimator)}_{state}");
    }

    private static void Write(SceneObject? owner, string text)
    {
        if (owner == null)
            return;
        var (label, worldLabel) = (owner.GetComponent<Label>(), owner.GetComponent<WorldLabel>());
        if (label != null)
            label.Text = text;
        if (worldLabel != null)
            worldLabel.Text = text;
    }

    private bool IsSpeaking(GameEntity speaker) => m_Beginning.Contains(speaker.id.value) || ShowsBubble(speaker);

    private GameEntity? FindSpeaker(ReactionType type, int speakerId) => speakerId >= 0
        ? m_Context.GetEntityWithId(speakerId) is { hasSpeechBubbleSpeaker: true } speaker ? speaker : null
        : Array.Find(m_Speakers.GetEntities(), speaker => speaker.speechBubbleSpeaker.speakerType == type
            && (!speaker.hasView || EntityGameObjectUtils.IsObjectActive(speaker)));

    /// <summary>Returns whether the heroine has come to a station, or guests have been seated there.</summary>
    private bool IsAction(GameEntity entity) =>
        entity is { hasCustomerVisited: true, customerVisited.arriving: true }
            && !GameEntityTagUtils.HasTag(entity, GameEntityTag.AutoOccupyCustomerStation)
        || entity.hasVisited && m_Context.GetEntityWithId(entity.visited.visitorId) is { isAttendant: true };

    /// <summary>Nothing that was said about the shift is true after it.</summary>
    private void EndAll()
    {
        m_Lasting.Clear();
        m_Waiting.Clear();
        foreach (var speaker in m_Speakers.GetEntities())
        {
            if (ShowsBubble(speaker))
                Play(speaker.speechBubbleSpeaker, "init");
        }
    }

    private void EndRemarks(GameEntity station)
    {
        var now = DateTimeUtils.GetCurrentUnixTimeInMilliseconds();
        foreach (var speaker in m_Speakers.GetEntities())
        {
            if (ShowsBubble(speaker) && m_Said.GetValueOrDefault(speaker.id.value)?.Config is { endsWithNextAction: true } said
                && (speaker.speechBubbleSpeaker.speakerType != ReactionType.Customer
                    ? said.asksForAction || now >= m_ReactionPlayedTimes[said.reactionId] + MillisecondsToRead
                    : GameNodeUtils.FindInParents(speaker, m_Context, entity => entity == station) is not null))
                Play(speaker.speechBubbleSpeaker, "init");
        }
    }

    private void Hide(HideSpeechBubbleComponent request)
    {
        if (FindSpeaker(request.reactionType, request.speakerEntityId) is not { } speaker)
            return;
        if (m_Lasting.TryGetValue(speaker.id.value, out var lasting) && lasting.Config.reactionId == request.reactionId)
            m_Lasting.Remove(speaker.id.value);
        m_Waiting.RemoveAll(remark => remark.SpeakerId == speaker.id.value
            && (request.reactionId.Length == 0 || remark.Config.reactionId == request.reactionId));
        if (!ShowsBubble(speaker) || m_Said.GetValueOrDefault(speaker.id.value)?.Config.reactionId is var said
            && request.reactionId.Length > 0 && said != request.reactionId)
            return;
        Play(speaker.speechBubbleSpeaker, "init");
        // Guests may say it again at their table, where players look for the reason why they went there.
        RepeatIfUnread(said, request.reactionType == ReactionType.Customer ? MillisecondsInLine : MillisecondsToRead);
    }

    /// <summary>Lets a remark that ends now be made again later if nobody could read it.</summary>
    /// <returns>Whether it was too short.</returns>
    private bool RepeatIfUnread(string? reactionId, long needed)
    {
        if (reactionId is null
            || DateTimeUtils.GetCurrentUnixTimeInMilliseconds() >= m_ReactionPlayedTimes[reactionId] + needed)
            return false;
        m_ReactionPlayedTimes[reactionId] = 0;
        return true;
    }

    private void React(SpeechBubbleReactionComponent request)
    {
        if (request.config is not { } config || AudioUtils.Chance.Range(1, 101) > config.probabilityPercent)
            return;
        var now = DateTimeUtils.GetCurrentUnixTimeInMilliseconds();
        if (FindSpeaker(request.reactionType, request.speakerEntityId) is not { } speaker
            // An answer to a click is repeated at once if the speaker has said something else meanwhile.
            || (m_ReactionPlayedTimes.TryGetValue(config.reactionId, out var last)
                && now < last + config.cooldownMilliseconds
                && (!config.endsWithNextAction || m_Said.GetValueOrDefault(speaker.id.value)?.Config == config))
            || (IsSpeaking(speaker) && speaker.speechBubble.priority < config.priority)
            || (config.endsWithNextAction && HasJustStopped(speaker, now)))
            return;
        var textKey = GetTextKey(config);
        var text = textKey.Length > 0 ? StringManager.Instance.GetString(textKey, request.stringReplacements) : "";
        var remark = new Remark(speaker.id.value, config, text, request.layoutAnimSuffix);
        if (config.endsWithNextAction || !IsBeingRead(speaker, config, now) || ExplainsNews(speaker, remark, now))
            Say(speaker, remark, now);
        else if (m_Waiting.FindIndex(waiting => waiting.SpeakerId == remark.SpeakerId && waiting.Config == config)
            is >= 0 and var index)
            m_Waiting[index] = remark;
        else
            m_Waiting.Add(remark);
    }

    /// <summary>Returns whether the player has just seen what a remark explains: the helper stops, or a guest goes to a table.</summary>
    private bool ExplainsNews(GameEntity speaker, Remark remark, long now) => IsFirstWordOnStop(remark)
        || remark.Config.reactionId == AutoOccupyAbilitySystem.Explanation && !HasJustStopped(speaker, now);

    /// <summary>Later on, the reason comes back by itself when the speaker is silent.</summary>
    private bool IsFirstWordOnStop(Remark remark) =>
        remark.Config.reactionId == FreezeVenueHelperSystem.Remark && !m_Lasting.ContainsKey(remark.SpeakerId);

    private void SayWaiting()
    {
        if (m_Waiting.Count == 0)
            return;
        var now = DateTimeUtils.GetCurrentUnixTimeInMilliseconds();
        foreach (var remark in m_Waiting.OrderBy(static remark => remark.Config.priority).ToArray())
        {
            var speaker = m_Context.GetEntityWithId(remark.SpeakerId);
            if (speaker is { hasSpeechBubbleSpeaker: true } && IsBeingRead(speaker, remark.Config, now))
                continue;
            m_Waiting.Remove(remark);
            if (speaker is { hasSpeechBubbleSpeaker: true })
                Say(speaker, remark, now);
        }
    }

    /// <summary>Returns whether the speaker has said something else too recently for the player to have read it.</summary>
    private bool IsBeingRead(GameEntity speaker, SpeechBubbleConfig next, long now) =>
        IsSpeaking(speaker) && m_Said.GetValueOrDefault(speaker.id.value)?.Config is { } said && said != next
        && now < m_ReactionPlayedTimes[said.reactionId] + (said.endsWithNextAction ? MillisecondsToRead
            : m_IsStopNew && said.reactionId == FreezeVenueHelperSystem.Remark ? 2 * MillisecondsToLearn
            : MillisecondsToLearn);

    private void Say(GameEntity speaker, Remark remark, long now)
    {
        if (remark.Config.reactionId == FreezeVenueHelperSystem.Remark)
        {
            // Why he has stopped matters more than what he was about to explain, but who orders again and again needs a word.
            if (IsFirstWordOnStop(remark))
            {
                m_IsStopNew = !HasBeenSaid(remark.Config.reactionId);
                m_Waiting.RemoveAll(waiting => waiting.SpeakerId == remark.SpeakerId
                    && waiting.Config.reactionId != ExplainGuestsSystem.OrdersUntilFull);
            }
            m_Lasting[speaker.id.value] = remark;
        }
        Show(speaker, remark);
        m_ReactionPlayedTimes[remark.Config.reactionId] = now;
    }

    /// <summary>Returns whether the helper needs time to explain why he has stopped, before he answers clicks.</summary>
    private bool HasJustStopped(GameEntity speaker, long now) =>
        m_Lasting.TryGetValue(speaker.id.value, out var lasting)
        && now < m_ReactionPlayedTimes[lasting.Config.reactionId] + MillisecondsToLearn;

    private void Show(GameEntity speaker, Remark remark)
    {
        var config = remark.Config;
        if (remark.Text.Length == 0)
            return;
        if (ShowsBubble(speaker) && m_Said.GetValueOrDefault(speaker.id.value) is { Config.endsWithNextAction: false } said
            && said.Config != config && RepeatIfUnread(said.Config.reactionId, MillisecondsToLearn))
        {
            GameState.Of<Remarks>().Said.Remove(said.Config.reactionId);
            // What stays true is said again after the answer.
            if (config.endsWithNextAction && said.LayoutAnimSuffix == HelperUtils.Staying
                && said.Config.reactionId != FreezeVenueHelperSystem.Remark)
                m_Waiting.Add(said);
        }
        Write(speaker.speechBubbleSpeaker.text, remark.Text);
        var hangsBelow = GameNodeUtils.FindInParents(speaker, m_Context, static entity => entity.hasSpeechBubbleAnchor)
            is { speechBubbleAnchor.layoutPosition: SpeechBubbleAnchor.TOP };
        // Why he has stopped comes back as soon as the rest could be read.
        var suffix = remark.LayoutAnimSuffix == HelperUtils.Staying && config.reactionId != FreezeVenueHelperSystem.Remark
            && m_Lasting.ContainsKey(speaker.id.value) ? "" : remark.LayoutAnimSuffix;
        Play(speaker.speechBubbleSpeaker, (hangsBelow ? "start_bottom" : "start") + suffix);
        speaker.ReplaceSpeechBubble(config.priority);
        m_Beginning.Add(speaker.id.value);
        m_Said[speaker.id.value] = remark;
        GameState.Of<Remarks>().Said.Add(config.reactionId);
    }

    private sealed record Remark(int SpeakerId, SpeechBubbleConfig Config, string Text, string LayoutAnimSuffix);

    private sealed class Remarks
    {
        public HashSet<string> Said { get; } = [];
    }
}
