/*
 * Renders all scores and effects when constructed, then writes them as banks, clips and settings
 * into the content. Rendering goes through SoundCache, which looks recordings up by their source
 * text and the rendering code. AddTo needs a finished SoundPlan, because it creates one SoundBank
 * for each bank planned there. It fills these with music and then with effects, and only
 * afterwards stores them in their bundles, next to an AudioConfig that maps the music to its
 * banks.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>All sounds of the game, rendered and sorted into the banks that the game loads.</summary>
internal sealed class GameSounds
{
    /// <summary>
    /// Milliseconds, less than a frame, in which repeated sounds are merged: three guests who leave together are not
    /// three times as loud.
    /// </summary>
    private const double SameMoment = 20;

    private readonly (Score Score, Recording[] Layers)[] m_Music;
    private readonly (Effect Effect, SoundClip[] Takes)[] m_Effects;

    /// <summary>Renders everything on several threads.</summary>
    public GameSounds(ProjectFiles files, string cacheFolder)
    {
        var cache = new SoundCache(files, cacheFolder);
        var scores = files.FindIn("scores", ".txt").Select(file => Score.Load(files.PathOf(file)));
        m_Music = [.. ParallelWork.Run(scores, score => (score, cache.Record(score)))];
        var effects = Effect.LoadAll(files);
        m_Effects = [.. ParallelWork.Run(effects, effect => (effect, cache.Record(effect)))];
        // Comes after both runs, because its log line counts the recordings used and made so far.
        cache.Tidy();
    }

    public void AddTo(ContentWriter content, SoundPlan plan)
    {
        content.Author = "the sounds";
        var banks = plan.Banks.ToDictionary(info => info.bankName, _ => new SoundBank());
        foreach (var (score, film, bundle) in plan.Films)
        {
            // A RecordedMusic for each film puts the layer into the film's own bundle, whatever
            // the pieces below use.
            var music = new RecordedMusic(bundle, m_Music);
            film.Sound = new SoundEvent { Path = film.Name, Group = SoundGroup.Music, Layers = [music.Layer(score)] };
        }
        // Grouped by bundle and not by bank, because a RecordedMusic adds each layer to its bundle
        // only once; banks in the same bundle thus share the clips.
        foreach (var pieces in plan.Pieces.GroupBy(piece => plan.BundleOf(piece.Bank)))
        {
            var music = new RecordedMusic(content.Bundle(pieces.Key), m_Music);
            foreach (var piece in pieces)
            {
                var made = piece.Make(music);
                (made.Path, made.Group, made.FadeOut) = (piece.Path, SoundGroup.Music, piece.FadeOut);
                banks[piece.Bank].Events.Add(made);
            }
        }
        foreach (var (effect, takes) in m_Effects)
            Add(effect, takes, content, plan, banks);
        foreach (var info in plan.Banks)
        {
            var bundle = content.Bundle(info.assetBundleName);
            var carrier = SceneObject.Draft(info.bankName);
            carrier.AddComponent<AudioBankRef>().audioBankReference = bundle.Add(info.bankName, banks[info.bankName]);
            bundle.Add(info.bankName, carrier);
        }
        content.Bundle("bundle_base").Add("AudioConfig", new AudioConfig
        {
            AudioBanks = plan.Banks,
            MusicStates = plan.States,
            MusicToBankMaps = [.. plan.Pieces.Select(piece => new MusicToBankMap
            {
                musicEventPath = piece.Path, musicBankName = piece.Bank, fallbackMusicEventPath = "",
                nextMusicEventPath = piece.Next, venueId = piece.VenueId,
            })],
        });
    }

    private static void Add(
        Effect effect, SoundClip[] takes, ContentWriter content, SoundPlan plan, Dictionary<string, SoundBank> banks)
    {
        // Has at least one entry, since Effect.Read yields at least one path. The clips are stored
        // once, but each event goes into the bank of its own path, so an event may refer to clips
        // in the bundle of another bank.
        var users = effect.Events.Select(plan.BankOf).Distinct().ToArray();
        // Sounds used by several banks go into the one that is always loaded.
        var home = content.Bundle(plan.BundleOf(users.Length > 1 ? SoundPlan.Master : users[0]));
        foreach (var (i, clip) in takes.Index())
            home.Add($"{effect.Name}-{i + 1}", clip);
        foreach (var path in effect.Events)
            banks[plan.BankOf(path)].Events.Add(MakeEvent(effect, takes, path));
    }

    /// <summary>
    /// Take numbers restart at 0 for each event, so the volumes run 0, 1, -1, 0 and so on. Spacing
    /// is in seconds: the default of 20 ms becomes 0.02, but 0 for effects that climb or loop.
    /// Climbing also takes precedence over "again" for the row settings.
    /// </summary>
    private static SoundEvent MakeEvent(Effect effect, SoundClip[] takes, string path)
    {
        var refusal = (float)effect.Option("again");
        // Without the option this is 0 and the sound is not 3D; "far=30" gives distances from 15
        // to 30.
        var far = (float)effect.Option("far");
        return new SoundEvent
        {
            Path = path,
            Layers = [new SoundLayer { Takes = [.. takes[effect.TakesOf(path)].Index().Select(take => new SoundTake
            {
                Clip = take.Item,
                // Small volume changes make repeated takes less tiring.
                Volume = effect.Climbs || takes.Length == 1 ? 0 : (take.Index + 1) % 3 - 1,
            })] }],
            Row = effect.Name,
            Spacing = (float)effect.Option("apart", effect.Climbs || effect.Loops ? 0 : SameMoment) / 1000,
            RowClimbs = effect.Climbs,
            RowTime = effect.Climbs ? 0.6f : refusal < 0 ? 2 : 0,
            RowVolume = effect.Climbs ? -3 : refusal,
            MusicVolume = (float)effect.Option("music"),
            Is3D = far > 0,
            MinDistance = far / 2,
            MaxDistance = far,
        };
    }
}
