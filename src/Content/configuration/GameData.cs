using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Tables and texts of the game, which designers and translators write in plain files.</summary>
internal sealed class GameData
{
    /// <summary>
    /// Values that screens look up by key. The colour (red, green, blue) is the background of a new dish of the fish
    /// van.
    /// </summary>
    private const string Settings = """
        { "KeyValues": { "Cooking:Store:NewSupplyPurchase:BGTint:V10": { "Value": "166,227,196" } } }
        """;

    private readonly IReadOnlyList<FeatureContent> m_Features;
    private readonly Configuration m_Configuration;
    private readonly GameTexts m_Texts;
    private readonly TextCheck m_TextCheck;
    private readonly bool m_IsReadable;

    /// <summary>Thread-safe. Logs faults that can be found without the other content.</summary>
    public GameData(ProjectFiles files, IReadOnlyList<FeatureContent> features)
    {
        m_Features = features;
        m_Configuration = new Configuration(files);
        foreach (var feature in features)
            feature.Complete(m_Configuration);
        m_Texts = new GameTexts(files);
        m_TextCheck = new TextCheck(m_Texts, files);
        m_TextCheck.CompareLanguages();
        m_IsReadable = new ReadingCheck(m_Configuration, features).Run();
    }

    /// <summary>Checks everything and writes it: one part for the game, the rest for the server.</summary>
    public void AddTo(ContentWriter content, string shippedFolder)
    {
        Check(content);
        content.BuiltIn.Add("Factory_Strings", new TextAsset(m_Texts.WriteBuiltIn()));
        content.BuiltIn.Add(GenericKeyValueConfigManager.kFileName, new TextAsset(Settings));

        var folder = Path.Combine(shippedFolder, "server");
        Directory.CreateDirectory(Path.Combine(folder, "texts"));
        File.WriteAllText(Path.Combine(folder, "configuration.json"), m_Configuration.WriteForGame());
        File.WriteAllText(Path.Combine(folder, "rules.json"), m_Configuration.WriteForServer());
        foreach (var texts in m_Texts.Served)
        {
            var lines = string.Concat(texts.All.Select(text => $"{text.Key}={text.Value}\n"));
            File.WriteAllText(Path.Combine(folder, "texts", $"{texts.Language}.txt"), lines);
        }
    }

    /// <summary>Logs all remaining faults with file and entry.</summary>
    public void Check(ContentWriter content)
    {
        if (!m_IsReadable)
            return;
        new ConfigurationCheck(m_Configuration, m_TextCheck, content).Run(m_Features);
        m_TextCheck.CheckScenes(content);
        m_TextCheck.CheckUse();
    }
}
