/*
 * Writes content with ContentWriter into a temporary folder, opens the resulting bundles through
 * the host and compares what loads with what was put in. OpenNow and Load give their result at
 * once, while Open and LoadLater end only after Step has let a frame pass. Errors are announced
 * with ExpectError before the call that causes them. A bundle or asset that fails gives null, and
 * a scene that fails says so in HasFailed.
 */
using System.IO.Compression;
using System.Numerics;
using System.Text;

namespace Marrowick.Engine.Tests;

public sealed class BundleTests : EngineTest, IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("marrowick").FullName;

    /// <summary>
    /// Shelf and Goods are classes of the tests, so the host has to be told of the assembly that
    /// declares them before it can read them back.
    /// </summary>
    protected override HostOptions Options() => new() { Assemblies = [typeof(Shelf).Assembly] };

    /// <summary>
    /// Takes over the interface call from the base class. The host goes first, as it may still hold
    /// files in the folder, and the folder is deleted even if that throws.
    /// </summary>
    void IDisposable.Dispose()
    {
        try
        {
            Dispose();
        }
        finally
        {
            Directory.Delete(m_Folder, recursive: true);
        }
    }

    [Fact]
    public void A_scene_comes_up_with_all_it_refers_to_in_other_bundles()
    {
        var content = new ContentWriter();
        var cup = SceneObject.Draft("Cup");
        var mark = SceneObject.Draft("Mark", cup).AddComponent<Shelf>();
        var goods = new Goods { Price = 3 };
        var more = new Goods { Price = 4, Next = goods };
        // Closes a circle: each of the two refers to the other, so reading cannot wait for one to
        // be complete before it begins the other.
        goods.Next = more;
        content.Bundle("bundle_cups").Add("Cup", cup);
        content.Bundle("bundle_goods").Add("Goods", goods);
        content.Bundle("bundle_goods").Add("More", more);
        mark.Goods = goods;
        var shop = SceneObject.Draft("Shop").AddComponent<Shelf>();
        shop.Template = cup;
        // Points at a part inside the cup, which lies in another bundle. It must come back as that
        // very part of the loaded template and not as a copy.
        shop.Mark = mark;
        shop.Goods = more;
        content.Bundle("bundle_shop").AddScene("Town/Shop", shop.SceneObject);
        content.Save(m_Folder);

        foreach (var name in new[] { "bundle_cups", "bundle_goods", "bundle_shop" })
            Assert.Equal(name, Open(name)!.Name);
        Assert.NotNull(Host.Scenes.Load("Shop"));
        Step(2);

        var scene = Host.Scenes.Active!;
        // The scene was asked for by the last part of its path. A scene from a bundle has no place
        // among the built-in ones, hence the build number -1.
        Assert.Equal(("Shop", "Town/Shop", -1), (scene.Name, scene.Path, scene.BuildNumber));
        var loaded = scene.Find<Shelf>()!;
        // Both Goods were up before the Shelf was created. The Shelf inside the template has seen
        // nothing, because templates are loaded without being brought to life.
        Assert.Equal("created with Goods 3 up, More 4 up", loaded.Seen);
        Assert.Equal(ObjectStage.Template, loaded.Template!.Stage);
        Assert.Same(loaded.Template, loaded.Mark!.SceneObject.Parent);
        Assert.Same(loaded.Goods!.Next, loaded.Mark.Goods);
        Assert.Same(loaded.Template, Host.Bundles.Find("bundle_cups")!.Load<SceneObject>("Cup"));
        Assert.Contains(loaded.Mark, Host.Scenes.FindAllExisting<Component>());
        Assert.Equal("", loaded.Mark.Seen);

        var manifest = Open(BundleManifest.BundleName)!.Load<BundleManifest>(BundleManifest.AssetName)!;
        Assert.Equal(["bundle_cups", "bundle_goods", "bundle_shop"], manifest.Names);
        // The bundle itself is not among its dependencies.
        Assert.Equal(["bundle_cups", "bundle_goods"], manifest.DependenciesOf("bundle_shop"));
        Assert.Equal(32, manifest.HashOf("bundle_cups")!.Length);
        Assert.Null(manifest.HashOf("Bundle_cups"));
    }

    [Fact]
    public void Assets_can_be_loaded_before_the_scene_that_needs_them()
    {
        var content = new ContentWriter();
        var shop = SceneObject.Draft("Shop");
        foreach (var name in new[] { "Cup", "Plate" })
        {
            var template = SceneObject.Draft(name);
            content.Bundle($"bundle_{name}").Add(name, template);
            SceneObject.Draft("Place", shop).AddComponent<Shelf>().Template = template;
        }
        content.Bundle("bundle_shop").AddScene("Shop", shop);
        content.Save(m_Folder);
        var plates = Open("bundle_Plate")!;
        Open("bundle_Cup");
        Open("bundle_shop");

        var isDone = false;
        Host.Bundles.LoadAhead("Shop", withTextures: true, () => isDone = true);
        Step();
        // Closes a bundle one frame into the loading. LoadAhead must still report its end, and
        // only the cup is left of the two templates.
        Host.Bundles.Close(plates, withObjects: true);
        Step(3);

        Assert.True(isDone);
        Assert.Equal("Cup", Assert.Single(Host.Bundles.LoadedTemplates).Name);
    }

    [Fact]
    public void Built_in_content_is_there_from_the_start()
    {
        var content = new ContentWriter();
        // The dot in v1.2 belongs to the name and must not be taken for a file ending. The byte
        // order mark at the front of the text is gone after loading.
        content.BuiltIn.Add("LocalConfig/v1.2", new TextAsset("\uFEFFhällo"));
        content.BuiltIn.Add("Prefabs/Cup", SceneObject.Draft("Cup"));
        content.BuiltIn.AddScene("Start", SceneObject.Draft("A"));
        content.BuiltIn.AddScene("Map", SceneObject.Draft("B"));
        content.Save(m_Folder);
        // Built-in content comes from the Shipped folder given in the options, so a second host is
        // needed. Once the first is disposed and the second made, Runtime answers for the second.
        Host.Dispose();
        using var host = new EngineHost(new HostOptions { Folders = Folders.Temporary() with { Shipped = m_Folder } });

        Assert.Equal("hällo", Runtime.Bundles.BuiltIn.Load<TextAsset>("LocalConfig/v1.2")!.Text);
        Assert.Equal("Cup", Runtime.Bundles.BuiltIn.Load("Prefabs/Cup")!.ToString());
        // A type that does not fit gives null, and so does a name in the wrong case.
        Assert.Null(Runtime.Bundles.BuiltIn.Load<TextAsset>("Prefabs/Cup"));
        Assert.Null(Runtime.Bundles.BuiltIn.Load("prefabs/cup"));
        // Map was added second and counting starts at 0, so its number is 1. Built-in content does
        // not appear among the open bundles.
        Assert.Equal(1, host.Scenes.Load("Map")!.Scene.BuildNumber);
        Assert.Empty(host.Bundles.All);
    }

    [Fact]
    public void Opening_and_loading_end_in_a_later_frame()
    {
        SaveGoods();
        var opening = Host.Bundles.Open(Path.Combine(m_Folder, "bundle_goods"));
        Assert.False(opening.IsDone);
        Step();
        Assert.Same(Assert.Single(Host.Bundles.All), opening.Result);

        var loading = opening.Result!.LoadLater("Goods", typeof(Goods));
        var missing = opening.Result!.LoadLater("goods");
        var ended = new List<string>();
        // Handlers added after the call still hear of the end, because Ended is raised in a later
        // Step. A missing asset ends as well, with a null Result.
        loading.Ended += operation => ended.Add(operation.Result!.ToString()!);
        missing.Ended += operation => ended.Add($"none {operation.Result is null}");
        Assert.Empty(ended);
        Step();
        Assert.Equal(["Goods Goods", "none True"], ended);
    }

    /// <summary>
    /// Asked to take its objects along, closing destroys the asset, the template and the template's
    /// parts. Otherwise they live on, but the closed bundle gives out nothing more, and opening the
    /// file again loads a new Goods beside the old one.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_closed_bundle_takes_its_objects_along_only_when_asked(bool withObjects)
    {
        SaveGoods();
        var bundle = Open("bundle_goods")!;
        var goods = bundle.Load<Goods>("Goods")!;
        var cup = bundle.Load<SceneObject>("Cup")!;
        var part = cup.Transform;

        Host.Bundles.Close(bundle, withObjects);

        Assert.Equal(
            (!withObjects, !withObjects, !withObjects),
            (Live.Exists(goods), Live.Exists(cup), Live.Exists(part)));
        Assert.Equal(withObjects ? "down" : "up", goods.State);
        Assert.Null(bundle.Load("Goods"));
        Assert.Empty(Host.Bundles.All);
        Assert.NotSame(goods, Open("bundle_goods")!.Load<Goods>("Goods"));
    }

    [Fact]
    public void A_bundle_closed_under_a_load_costs_one_clear_line()
    {
        SaveGoods();
        var bundle = Open("bundle_goods")!;
        // Both loads are still under way when the bundle closes. The asset ends quietly with null,
        // so the one line expected is that of the scene.
        var asset = bundle.LoadLater("Goods");
        var scene = Host.Scenes.Load("Stall")!;
        ExpectError("The scene Stall could not be loaded: The bundle bundle_goods was closed meanwhile.");

        Host.Bundles.Close(bundle, withObjects: true);
        Step(2);

        Assert.True(asset.IsDone && asset.Result is null);
        Assert.True(scene.HasFailed);
    }

    [Fact]
    public void Files_that_are_no_bundles_open_nothing()
    {
        SaveGoods();
        var file = Path.Combine(m_Folder, "bundle_goods");
        // A bundle is a zip file, which has its directory at the end. Without the last 30 bytes
        // the entries cannot be found.
        File.WriteAllBytes(Path.Combine(m_Folder, "cut"), File.ReadAllBytes(file)[..^30]);
        File.WriteAllBytes(Path.Combine(m_Folder, "empty"), []);
        // Leaves the whole file open, so that opening it again in the loop fails for that reason
        // alone.
        Open("bundle_goods");

        foreach (var (name, error) in new[] { ("cut", "cut cannot be opened"), ("empty", "empty cannot be opened"),
            ("missing", "missing cannot be opened"), ("bundle_goods", "bundle_goods is open already") })
        {
            ExpectError(error);
            Assert.Null(Open(name));
        }
    }

    [Fact]
    public void Bad_entries_cost_one_line_each_and_nothing_else()
    {
        using (var zip = ZipFile.Open(Path.Combine(m_Folder, "bad"), ZipArchiveMode.Create))
        {
            Put(zip, "text/good.txt", "good", CompressionLevel.Optimal);
            // Stored uncompressed, so that its text stands as it is in the file and can be changed
            // below.
            Put(zip, "text/flipped.txt", "flip me over", CompressionLevel.NoCompression);
            Put(zip, "text/bomb.txt", new string('a', 100_000), CompressionLevel.Optimal);
            Put(zip, "text/../../out.txt", "x", CompressionLevel.Optimal);
            // Without the ending this is the same name as text/good.txt. The first entry keeps the
            // name and the second costs a line.
            Put(zip, "text/good.json", "twice", CompressionLevel.Optimal);
            Put(zip, "song/tune.ogg", "x", CompressionLevel.Optimal);
            Put(zip, "data/odd.json", "{\"$class\": \"Sample\"}", CompressionLevel.Optimal);
            Put(zip, "template/hollow.json", "{}", CompressionLevel.Optimal);
            Put(zip, "mesh/bent.mesh", "\u0001\0\0\0 and too little", CompressionLevel.Optimal);
            // Breaks off within the second object. The first one is whole and must still come up
            // in the scene.
            Put(zip, "scene/cut.json", "{\"$objects\": [{\"Name\": \"Left\"}, {\"Na", CompressionLevel.Optimal);
            Put(zip, "scene/noise.json", "noise", CompressionLevel.Optimal);
        }
        var bytes = File.ReadAllBytes(Path.Combine(m_Folder, "bad"));
        // Turns the f into a g, so the text keeps its length but no longer matches its checksum.
        // The name text/flipped.txt is not hit, as it lacks the space.
        bytes[bytes.AsSpan().IndexOf("flip me"u8)]++;
        // The directory claims a size of two thousand million bytes for a hundred thousand.
        var directory = bytes.AsSpan().LastIndexOf("text/bomb.txt"u8) - 46;
        // In a zip directory each name follows a fixed header of 46 bytes, with the unpacked size
        // at byte 24. LastIndexOf finds the name in the directory rather than the one before the
        // data, since the directory comes last.
        BitConverter.TryWriteBytes(bytes.AsSpan(directory + 24), 2_000_000_000);
        File.WriteAllBytes(Path.Combine(m_Folder, "bad"), bytes);
        foreach (var error in new[]
        {
            "text/../../out.txt", "text/good.json", "song/tune.ogg",
            "bad/text/flipped cannot be loaded: Its bytes are damaged",
            "bad/text/bomb cannot be loaded: It claims",
            "bad/data/odd cannot be loaded: There is no class Sample of data",
            "bad/template/hollow cannot", "bad/mesh/bent cannot be loaded: It holds no whole mesh.",
            "cut is damaged", "noise could not be loaded",
        })
            ExpectError(error);

        var bundle = Open("bad")!;

        Assert.Equal("good", bundle.Load<TextAsset>("good")!.Text);
        foreach (var name in new[] { "flipped", "bomb", "out", "odd", "hollow", "bent" })
        {
            Assert.Null(bundle.Load(name));
            // The second try gives null again but must add no line, as one is expected for each
            // damaged entry.
            Assert.Null(bundle.Load(name));
        }
        Host.Scenes.Load("cut");
        Step(2);
        // Loaded beside the active scene, so the check below also shows that a failed scene leaves
        // the active one as it was.
        var noise = Host.Scenes.Load("noise", SceneLoadMode.Additive)!;
        Step(2);
        Assert.Equal("Left", Assert.Single(Host.Scenes.Active!.Roots).Name);
        Assert.True(noise.HasFailed);
    }

    /// <summary>
    /// SaveGoods makes new objects on each call and writes over the same file. Neither the identity
    /// of the objects nor the time of writing may therefore show in the bytes.
    /// </summary>
    [Fact]
    public void Equal_content_gives_equal_files()
    {
        SaveGoods();
        var first = File.ReadAllBytes(Path.Combine(m_Folder, "bundle_goods"));
        SaveGoods();
        Assert.Equal(first, File.ReadAllBytes(Path.Combine(m_Folder, "bundle_goods")));
    }

    /// <summary>
    /// Add itself throws, before anything is saved. The cases are an empty name, a step upwards, a
    /// rooted path, a backslash and an empty part between two slashes.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("../up")]
    [InlineData("/root")]
    [InlineData("a\\b")]
    [InlineData("a//b")]
    public void Names_that_lead_out_of_a_folder_are_refused(string name) =>
        Assert.Throws<ArgumentException>(() => new ContentWriter().BuiltIn.Add(name, new TextAsset("")));

    private static void Put(ZipArchive zip, string name, string text, CompressionLevel level)
    {
        // A zip archive in create mode allows one open entry at a time, so the stream has to be
        // closed before the next Put.
        using var stream = zip.CreateEntry(name, level).Open();
        stream.Write(Encoding.UTF8.GetBytes(text));
    }

    [Fact]
    public void Materials_keep_their_shader_and_what_they_tell_it()
    {
        var texture = new Texture(1, 1, [Colour.White]);
        var full = new Material("full", Shader.Parse("Sprites/Fill")) { Texture = texture, Blending = BlendMode.Add };
        full.Set("_VerticalFillPercent", 0.25f);
        full.Set("_NoSuchValue", 1);
        var content = new ContentWriter();
        content.Bundle("bundle_cups").Add("texture", texture);
        content.Bundle("bundle_cups").Add("full", full);
        content.Save(m_Folder);

        var bundle = Open("bundle_cups")!;
        var loaded = bundle.Load<Material>("full")!;

        Assert.Equal((full.Shader, full.Blending), (loaded.Shader, loaded.Blending));
        Assert.Equal(0.25f, loaded.GetNumber("_VerticalFillPercent"));
        // This value was never set, so the 1 is what the shader starts from. A value the shader
        // does not know is absent after loading.
        Assert.Equal(1, loaded.GetNumber("_HorizontalFillPercent"));
        Assert.False(loaded.Has("_NoSuchValue"));
        Assert.Same(bundle.Load<Texture>("texture"), loaded.Texture);
    }

    [Fact]
    public void Atlases_keep_their_sprites_and_give_them_by_name()
    {
        var texture = new Texture(2, 1, [Colour.Parse("#FF0000"), Colour.Parse("#0000FF80")]);
        // Width and height aside, neighbouring numbers differ, so that swapped fields would show
        // in the comparison below.
        var cup = new Sprite(texture, new Rect(1, 0, 1, 1), new Vector2(0.5f, 0.25f), 50, new Edges(1, 2, 3, 4));
        cup.Name = "cup";
        var shown = SceneObject.Draft("Shown");
        shown.AddComponent<SpriteRenderer>().Sprite = cup;
        var content = new ContentWriter();
        content.Bundle("bundle_cups").Add("cups", new SpriteAtlas([cup]));
        content.Bundle("bundle_cups").Add("Shown", shown);
        content.Save(m_Folder);

        var bundle = Open("bundle_cups")!;
        var loaded = bundle.Load<SceneObject>("Shown")!.GetComponent<SpriteRenderer>()!.Sprite!;

        var atlas = bundle.Load<SpriteAtlas>("cups")!;
        // The renderer refers to a sprite that was stored only as part of the atlas. Both ways
        // must lead to one object, which goes down with the bundle although it was not loaded by
        // its own name.
        Assert.Same(atlas.Find("cup"), loaded);
        Assert.Equal(
            (cup.Name, cup.Area, cup.Pivot, cup.PixelsPerUnit, cup.Borders),
            (loaded.Name, loaded.Area, loaded.Pivot, loaded.PixelsPerUnit, loaded.Borders));
        Assert.Equal(texture.Pixels, atlas.Textures.Single().Pixels);

        Host.Bundles.Close(bundle, withObjects: true);
        Assert.False(Live.Exists(loaded));
    }

    [Fact]
    public void Sprites_are_found_by_their_names_in_every_atlas_of_a_bundle()
    {
        var texture = new Texture(1, 1, [Colour.White]);
        Sprite Cut(string name) => new(texture, new Rect(0, 0, 1, 1), default) { Name = name };
        var content = new ContentWriter();
        content.Bundle("bundle_cups").Add("cups", new SpriteAtlas([Cut("cup"), Cut("both")]));
        content.Bundle("bundle_cups").Add("town/mugs", new SpriteAtlas([Cut("mug"), Cut("both")]));
        content.Bundle("bundle_cups").Add("mug", new TextAsset("a mug"));
        content.Save(m_Folder);
        var bundle = Open("bundle_cups")!;

        // A sprite answers to its bare name or to the name of its atlas, a colon and its own name.
        // The atlas goes by its full name, as in town/mugs:both.
        Assert.True(bundle.Contains("cup") && bundle.Contains("cups:cup") && !bundle.Contains("mugs:cup"));
        var later = bundle.LoadLater("cup", typeof(Sprite));
        Step();
        var cup = bundle.Load<Sprite>("cup")!;
        Assert.Same(cup, later.Result);
        Assert.Same(cup, bundle.Load<SpriteAtlas>("cups")!.Find("cup"));
        Assert.Null(bundle.Load<Texture>("cup"));
        // Here mug names both a text and a sprite. Without a type the asset of that name comes
        // before the sprite in an atlas; asking for a Sprite reaches the other.
        Assert.IsType<TextAsset>(bundle.Load("mug"));
        Assert.Equal("mug", bundle.Load<Sprite>("mug")!.Name);
        Assert.NotSame(bundle.Load<Sprite>("cups:both"), bundle.Load<Sprite>("town/mugs:both"));

        Host.Bundles.Close(bundle, withObjects: false);
        // The bundle forgets its sprite names on closing, even when the objects stay alive.
        Assert.False(bundle.Contains("cup"));
    }

    [Fact]
    public void Fields_to_write_in_dropdowns_and_films_are_stored_whole()
    {
        var content = new ContentWriter();
        var form = SceneObject.Draft("Form", null, new CanvasTransform());
        form.AddComponent<Canvas>();
        var field = SceneObject.Draft("Name", form).AddComponent<InputField>();
        (field.Text, field.CharacterLimit) = ("Nell", 12);
        // The label gets no text of its own here. After loading it must show Nell, which it can
        // only have from the field.
        field.Label = SceneObject.Draft("Text", field.SceneObject).AddComponent<Label>();
        var dropdown = SceneObject.Draft("Venue", form).AddComponent<Dropdown>();
        dropdown.Caption = SceneObject.Draft("Choice", dropdown.SceneObject).AddComponent<Label>();
        dropdown.List = SceneObject.Draft("List", dropdown.SceneObject);
        dropdown.Row = SceneObject.Draft("Row", dropdown.List).AddComponent<Toggle>();
        dropdown.AddOptions(["Any", "Diner"]);
        dropdown.Index = 1;
        var stage = SceneObject.Draft("Stage", null, new CanvasTransform());
        content.Bundle("bundle_film").Add("Stage", stage);
        content.Bundle("bundle_film").Add("Film", new VideoClip
        {
            Template = stage,
            Movement = new ClipDraft(stage).Turn(stage, (0, 0), (8000, 90)).Finish(),
            Sound = new SoundEvent { Layers = [new SoundLayer()] },
        });
        content.Bundle("bundle_form").AddScene("Form", form);
        content.Save(m_Folder);

        var film = Open("bundle_film")!.Load<VideoClip>("Film")!;
        Open("bundle_form");
        Host.Scenes.Load("Form");
        Step(3);

        // The last key of the movement stands at 8000 and the film is 8 long, so keys count in
        // thousandths of the unit of Length.
        Assert.Equal((8, "Stage", 1), (film.Length, film.Template!.Name, film.Sound.Layers.Count));
        Assert.Equal("Nell", Host.Scenes.Find<InputField>()!.Label!.Text);
        var loaded = Host.Scenes.Find<Dropdown>()!;
        loaded.Open();
        // Index 1 is the second option, so the caption must read Diner.
        Assert.Equal((1, "Diner", true), (loaded.Index, loaded.Caption!.Text, loaded.IsOpen));
    }

    private Bundle? Open(string name) => Host.Bundles.OpenNow(Path.Combine(m_Folder, name));

    /// <summary>
    /// Writes one data object, one template and one scene into a single bundle. A second call
    /// replaces the file.
    /// </summary>
    private void SaveGoods()
    {
        var content = new ContentWriter();
        content.Bundle("bundle_goods").Add("Goods", new Goods());
        content.Bundle("bundle_goods").Add("Cup", SceneObject.Draft("Cup"));
        content.Bundle("bundle_goods").AddScene("Stall", SceneObject.Draft("Stall"));
        content.Save(m_Folder);
    }
}
