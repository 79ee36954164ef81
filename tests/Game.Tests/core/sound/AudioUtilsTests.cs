/*
 * Checks which sounds AudioUtils asks for and how it manages the loops of entities. The
 * constructor listens to AudioManager.Asked and keeps the last part of each path in m_Played, so
 * the tests compare requests and need not hear anything.
 */
namespace Marrowick.Game.Tests;

public class AudioUtilsTests : GameTest
{
    private readonly List<string> m_Played = [];

    public AudioUtilsTests() => AudioManager.Instance.Asked += sound => m_Played.Add(sound.Split('/')[^1]);

    [Fact]
    public void A_sound_is_heard_only_so_often_at_a_time()
    {
        for (var i = 0; i < 4; i++)
            AudioUtils.PlaySoundLimitNumTimes("clink", 2, 1);
        Assert.Equal(["clink", "clink"], m_Played);
        // At 30 frames a second this is just over the one second within which two sounds are
        // allowed.
        Step(32);
        AudioUtils.PlaySoundLimitNumTimes("clink", 2, 1);
        Assert.Equal(3, m_Played.Count);
    }

    [Theory]
    [InlineData(FlyToTargetType.Coin, 4, "coin_fly1")]
    [InlineData(FlyToTargetType.Coin, 5, "coin_fly2")]
    [InlineData(FlyToTargetType.TruckBucks, 10, "tickets_fly3")]
    [InlineData(FlyToTargetType.Stars, 10, "star_fly")]
    [InlineData(FlyToTargetType.Gold, 0, null)]
    [InlineData(FlyToTargetType.Heart, 3, null)]
    public void More_icons_sound_bigger(FlyToTargetType type, int icons, string? sound)
    {
        AudioUtils.PlayFlyAudioForProjectiles(type, icons);
        Assert.Equal(sound is null ? [] : [sound], m_Played);
    }

    [Fact]
    public void An_entity_has_one_loop_that_gives_way_to_another()
    {
        TestSounds.Load("sizzle", "boil");
        var entity = Contexts.sharedInstance.game.CreateEntity();
        AudioUtils.PlayLoop(entity, "sizzle");
        AudioUtils.PlayLoop(entity, "sizzle");
        Assert.Equal(["sizzle"], m_Played);
        var sizzle = entity.playSoundLoop.eventInstance!;
        Assert.False(sizzle.IsPlaying());
        // PlayLoop has not set the instance playing by now, so the test starts it; otherwise the
        // check that boil silences it would prove nothing.
        sizzle.Start();

        AudioUtils.PlayLoop(entity, "boil");
        Step(32);
        Assert.False(sizzle.IsPlaying());
        AudioUtils.PauseAllSoundLoops(true);
        Assert.True(entity.playSoundLoop.eventInstance!.Paused);
        AudioUtils.StopAllLoopedSoundEntities();
        Assert.False(entity.hasPlaySoundLoop);
    }
}
