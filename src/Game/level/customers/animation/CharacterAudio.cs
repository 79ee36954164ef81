namespace Marrowick.Game;

/// <summary>The voices of guests. Who has none says nothing.</summary>
public static class CharacterAudio
{
    public enum State
    {
        Requesting,
        Consuming,
        Angry,
        Happy,
        VeryHappy,

        /// <summary>One of the three before, or silence, by how happy the party is.</summary>
        HappinessReaction,
    }

    /// <summary>The first member who has a voice speaks for the party.</summary>
    public static void PlayGameplayVO(GameEntity? characterEntity, State type)
    {
        var context = Contexts.sharedInstance.game;
        if (GameNodeUtils.FindFirst(characterEntity, context, entity => entity.hasCharacterAudio) is not { } speaker)
            return;
        var voice = speaker.characterAudio;
        var line = type switch
        {
            State.Requesting => voice.customerRequestAudio,
            State.Consuming => voice.customerEatAudio,
            State.Angry => voice.customerAngryAudio,
            State.Happy => voice.customerHappyAudio,
            State.VeryHappy => voice.customerVeryHappyAudio,
            _ => EntityHappinessUtils.GetHappinessPercentForCustomer(characterEntity!, context, 0) switch
            {
                <= 10 => voice.customerAngryAudio,
                <= 40 => null,
                <= 80 => voice.customerHappyAudio,
                _ => voice.customerVeryHappyAudio,
            },
        };
        if (!string.IsNullOrEmpty(line))
            AudioManager.Instance.PlaySound(line, obj: GameEntityLink.GetLinkedGameObject(speaker));
    }
}
