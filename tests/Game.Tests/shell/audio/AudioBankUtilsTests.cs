/*
 * Checks how sound banks are loaded, replaced by others and unloaded again. Requests go to the
 * shared AudioBankUtils instance, whose callbacks add their results to m_Answers in the order they
 * arrive. Loading takes frames, so the tests call Step before they look at the outcome.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class AudioBankUtilsTests : GameTest
{
    private readonly List<bool> m_Answers = [];

    private static AudioBankUtils Banks => AudioBankUtils.Instance;

    [Fact]
    public void Required_banks_come_first_and_stay()
    {
        // Both early requests are refused at once: this one has no configuration yet, and Harp is
        // asked for before the required banks are loaded.
        Banks.LoadRequiredAndCriticalBanks(m_Answers.Add);
        TestSounds.LoadConfig();
        Banks.LoadBank("Harp", m_Answers.Add);
        Assert.Equal([false, false], m_Answers);

        Banks.LoadRequiredAndCriticalBanks(m_Answers.Add);
        // A second request without a step in between must get its own answer, hence two times
        // true.
        Banks.LoadRequiredAndCriticalBanks(m_Answers.Add);
        Step(10);
        Assert.Equal([false, false, true, true], m_Answers);
        Assert.True(Banks.RequiredAndCriticalBanksLoaded());

        // Unloading MasterBank has no effect because it is required, while Music does go.
        Banks.UnloadBank("MasterBank");
        Banks.UnloadBank("Music");
        Assert.True(Banks.RequiredBanksLoaded());
        Assert.False(Banks.IsBankLoaded("Music"));
    }

    /// <summary>
    /// Organ is answered with true although Harp is what gets loaded. Once Piano has come after
    /// Harp, Harp is gone.
    /// </summary>
    [Theory]
    [InlineData("Harp", true, "Harp")]
    [InlineData("Harp Piano", true, "Piano")]
    [InlineData("Organ", true, "Harp")]
    [InlineData("Harp Organ", true, "Harp")]
    [InlineData("Tuba", false, "")]
    [InlineData("Empty", false, "")]
    [InlineData("Unknown", false, "")]
    public void What_is_not_there_is_replaced_until_it_comes(string banks, bool expected, string loaded)
    {
        TestSounds.Load();
        foreach (var bank in banks.Split(' '))
        {
            // Keeps just the answer for the last bank of the row.
            m_Answers.Clear();
            Banks.LoadBank(bank, m_Answers.Add);
            Step(5);
        }
        Assert.Equal([expected], m_Answers);
        string[] all = ["Harp", "Piano", "Organ", "Tuba", "Empty"];
        Assert.Equal(loaded, string.Join(' ', all.Where(Banks.IsBankLoaded)));
    }

    [Fact]
    public void A_scene_brings_its_banks_when_both_configurations_are_there()
    {
        ExpectErrors("MISSING CONFIG");
        var scene = SceneObject.Draft("Scene");
        var loader = scene.AddComponent<AudioBankLoader>();
        loader.m_AudioBanksToLoadForScene = loader.m_AudioBanksToUnloadForScene = ["Harp"];
        var present = scene.Copy();
        Step();
        // The town's configuration alone is not enough; the bank is loaded after OpenBundles.
        Town.Build("1.1.1");
        Step();
        Assert.False(Banks.IsBankLoaded("Harp"));
        TestSounds.OpenBundles();
        Step(10);
        Assert.True(Banks.IsBankLoaded("Harp"));
        present.Destroy();
        Step();
        Assert.False(Banks.IsBankLoaded("Harp"));
    }
}
