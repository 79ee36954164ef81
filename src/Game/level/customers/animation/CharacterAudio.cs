/*
 * Plays voice events for a party. PlayGameplayVO looks for an entity with CharacterAudio, starting
 * from the given one, and picks the event name from that component according to the requested
 * state. All paths end in PlayReaction, which sends the name to AudioManager together with the
 * speaker's linked object.
 */
namespace Marrowick.Game;

/// <summary>Voices of guests. Guests without a voice are silent.</summary>
public static class CharacterAudio
{
    private const string Bank = "Customer_VO";

    public enum State
    {
        Requesting,
        Consuming,
        Angry,
        Happy,
        VeryHappy,

        /// <summary>Chooses one of the three above, or silence, according to the party's happiness.</summary>
        HappinessReaction,
    }

    /// <summary>Plays the voice of the first member who has one.</summary>
    public static void PlayGameplayVO(GameEntity? characterEntity, State type)
    {
        // Returns silently when there is no entity, the bank is not loaded or nobody has a voice.
        // The bank is checked here only, not in the methods below.
        if (characterEntity is null || !AudioBankUtils.Instance.IsBankLoaded(Bank)
            || GameNodeUtils.FindFirst(
                characterEntity, Contexts.sharedInstance.game, static entity => entity.hasCharacterAudio)
                is not { } speaker)
            return;
        switch (type)
        {
            case State.Requesting:
                PlayRequesting(speaker);
                break;
            case State.Consuming:
                PlayConsuming(speaker);
                break;
            case State.Angry:
                PlayReaction(speaker.characterAudio.customerAngryAudio, speaker);
                break;
            case State.Happy:
                PlayReaction(speaker.characterAudio.customerHappyAudio, speaker);
                break;
            case State.VeryHappy:
                PlayReaction(speaker.characterAudio.customerVeryHappyAudio, speaker);
                break;
            // Needs both entities: the speaker supplies the voice, while happiness is read from
            // the entity that was passed in.
            case State.HappinessReaction:
                PlayReactionBasedOnHappiness(speaker, characterEntity);
                break;
        }
    }

    public static void PlayRequesting(GameEntity characterAudioEntity) =>
        PlayReaction(characterAudioEntity.characterAudio.customerRequestAudio, characterAudioEntity);

    public static void PlayConsuming(GameEntity characterAudioEntity) =>
        PlayReaction(characterAudioEntity.characterAudio.customerEatAudio, characterAudioEntity);

    /// <param name="eventName">Empty for silence.</param>
    public static void PlayReaction(string eventName, GameEntity characterAudioEntity)
    {
        // An empty or null name means silence, so a voice may leave out single reactions.
        if (!string.IsNullOrEmpty(eventName))
            AudioManager.Instance.PlaySound(eventName, obj: GameEntityLink.GetLinkedGameObject(characterAudioEntity));
    }

    public static void PlayReactionBasedOnHappiness(GameEntity characterAudioEntity, GameEntity characterEntity)
    {
        var voice = characterAudioEntity.characterAudio;
        var context = Contexts.sharedInstance.game;
        // The arms are tested from the top, so each limit belongs to the lower band: 10 is angry,
        // 40 is silent, 80 is happy and 81 is very happy.
        var line = EntityHappinessUtils.GetHappinessPercentForCustomer(characterEntity, context, 0) switch
        {
            <= 10 => voice.customerAngryAudio,
            <= 40 => "",
            <= 80 => voice.customerHappyAudio,
            _ => voice.customerVeryHappyAudio,
        };
        PlayReaction(line, characterAudioEntity);
    }
}
