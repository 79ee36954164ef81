/*
 * Checks which voice lines a party asks for and which music a cooking level plays. The constructor
 * loads test sounds, places a party with one member who carries the voice lines, and records each
 * line that AudioManager is asked for. The voice tests call CharacterAudio directly, while the
 * music test runs CookingMusicSystem on prepared level statistics.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests voices of guests, and the music of kitchens.</summary>
public sealed class LevelAudioTests : LevelTest
{
    private readonly GameEntity m_Party;
    private readonly List<string> m_Asked = [];

    public LevelAudioTests()
    {
        TestSounds.Load();
        m_Party = Place("Party");
        // The lines belong to the member, although the tests always pass the party to
        // PlayGameplayVO.
        Place("Member", m_Party).AddCharacterAudio("asks", "eats", "angry", "happy", "very happy");
        AudioManager.Instance.Asked += m_Asked.Add;
    }

    /// <summary>
    /// The party in the music test has a member with characterId 1, which refers to this row.
    /// </summary>
    protected override string Tables => """
        'characters':[{'id':1, 'type':'Speedy', 'locIdName':'', 'locIdBio':'', 'initialMood':0, 'tipPercent':0,
                       'processingTimeModifier':1, 'orderDelayModifier':1, 'defaultSkin':{'id':1, 'characterId':1}}]
        """;

    /// <summary>
    /// Reactions depend on the party's happiness: 5 is angry, 60 happy, 100 very happy, and 30 lies
    /// in a middle range where nothing is said.
    /// </summary>
    [Theory]
    [InlineData(5, "angry")]
    [InlineData(30, "")]
    [InlineData(60, "happy")]
    [InlineData(100, "very happy")]
    public void A_guest_says_how_he_liked_it(int happiness, string line)
    {
        m_Party.AddHappiness(happiness, newIsVisible: true);
        CharacterAudio.PlayGameplayVO(m_Party, CharacterAudio.State.Requesting);
        // Nothing is asked for until the Customer_VO bank is loaded, so the "asks" line never
        // enters the list.
        Assert.Empty(m_Asked);

        Runtime.Sounds.Load(new SoundBank { Name = "Customer_VO" });
        CharacterAudio.PlayGameplayVO(m_Party, CharacterAudio.State.HappinessReaction);
        CharacterAudio.PlayGameplayVO(m_Party, CharacterAudio.State.Consuming);
        // For a happiness of 30 the expected text would begin with a blank, which TrimStart
        // removes.
        Assert.Equal($"{line} eats".TrimStart(), string.Join(' ', m_Asked));
    }

    /// <summary>
    /// The first two rows differ only in one lost guest, which costs one step of the music. With 2
    /// delighted out of 6 it stays at the lowest of the three.
    /// </summary>
    [Theory]
    [InlineData(6, 14, 0, MusicManager.MusicState.VenueGameplay3)]
    [InlineData(6, 14, 1, MusicManager.MusicState.VenueGameplay2)]
    [InlineData(2, 6, 0, MusicManager.MusicState.VenueGameplay1)]
    public void In_a_kitchen_the_music_grows_wilder_with_content_guests(
        int delighted, int served, int lost, MusicManager.MusicState expected)
    {
        LevelSelectionController.Instance.SelectedLevelType = Level.LevelType.cooking;
        TutorialManager.Instance.Parties = CustomerPartyUtils.CreatePartyInstances(
            [Rows.Read(Party.Parse, """
            {'id':0, 'members':[{'characterId':1, 'maxHeartsDropped':5, 'tipPercent':0}], 'happiness':80,
             'happinessDecayInMilliseconds':1, 'queueDelayInMilliseconds':1, 'orders':[]}
            """)]);
        // The first 0 ties this entity to the party with id 0 created above.
        m_Party.AddCustomerParty(0, 0, 0, []);
        var stats = new LevelStatsComponent
        {
            customersServedAtMaxHappiness = delighted, customersServed = served, customersLost = lost,
        };
        LevelStatsUtils.ReplaceLevelStats(Place("Level"), stats);
        Run(new CookingMusicSystem(Contexts));

        // The statistics are in place before the party leaves, so the music is judged by the
        // finished numbers.
        m_Party.AddCustomerState(CustomerState.Leaving);
        Step(2);
        Assert.Equal(expected, MusicManager.Instance.CurrentMusicState);
    }
}
