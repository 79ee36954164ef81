/*
 * Stores a sound bank and a clip in one bundle, loads the bank and checks that its clip still
 * works after the bundle was closed without its objects.
 */
namespace Marrowick.Engine.Tests;

public class SoundBankTests : EngineTest
{
    [Fact]
    public void A_bank_comes_out_of_its_bundle_with_its_clips_and_outlives_it()
    {
        var writer = new ContentWriter();
        var file = VorbisFile.Make(new float[48_000]);
        var clip = writer.Bundle("sounds")
            .Add("door/open", new SoundClip(file, start: 1000, end: 25_000, loopStart: 2000));
        writer.Bundle("sounds").Add("effects", new SoundBank
        {
            Events = { new SoundEvent { Path = "event:/door", Layers = { new SoundLayer(clip) } } },
        });
        writer.Save(Host.Folders.Persistent);

        var bundle = Host.Bundles.OpenNow(Path.Combine(Host.Folders.Persistent, "sounds"))!;
        var loaded = bundle.Load<SoundBank>("effects")!.Events[0].Layers[0].Takes[0].Clip!;

        // The clip covers samples 1000 to 25000 of the file, 24000 at 48000 a second, and is named
        // after the last part of its path.
        Assert.Equal((0.5, "open", 2000), (loaded.Length, loaded.Name, loaded.LoopStart));
        Host.Bundles.Close(bundle, withObjects: false);
        Assert.Equal(file, loaded.File.Read());
    }
}
