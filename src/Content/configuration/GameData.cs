using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What designers and translators write in plain files: the tables and the texts of the game.</summary>
internal sealed class GameData
{
    private readonly Configuration m_Configuration;
    private readonly GameTexts m_Texts;
    private readonly TextCheck m_TextCheck;
    private readonly bool m_IsReadable;

    /// <summary>From any thread. Logs the faults that show without a look at the other content.</summary>
    /// <param name="folder">The one of this project.</param>
    public GameData(string folder)
    {
        var texts = Path.Combine(folder, "texts");
        m_Configuration = new Configuration(Path.Combine(folder, "configuration"));
        m_Texts = new GameTexts(texts);
        m_TextCheck = new TextCheck(m_Texts, texts);
        m_TextCheck.CompareLanguages();
        m_IsReadable = new TrialReading(m_Configuration).Run();
    }

    /// <summary>How many levels the first chapter of each venue has. The others have no more.</summary>
    public IEnumerable<int> ChapterLengths => m_IsReadable
        ? m_Configuration.RowsOf("venues").Select(venue => venue!["chapters"]![0]!["levels"]!.AsArray().Count)
        : [];

    /// <summary>Checks all of it and writes it: a part into the game, the rest for its server.</summary>
    public void AddTo(ContentWriter content, string shippedFolder)
    {
        Check(content);
        content.BuiltIn.Add("Factory_Strings", new TextAsset(m_Texts.WriteBuiltIn()));
        content.BuiltIn.Add(SpeechBubbleConfigManager.kFileName, new TextAsset("""{"SpeechBubbles": {}}"""));

        var folder = Path.Combine(shippedFolder, "server");
        Directory.CreateDirectory(Path.Combine(folder, "texts"));
        File.WriteAllText(Path.Combine(folder, "configuration.json"), m_Configuration.WriteForGame());
        File.WriteAllText(Path.Combine(folder, "rules.json"), m_Configuration.WriteForServer());
        foreach (var file in m_Texts.Served)
        {
            var lines = string.Concat(file.Texts.Select(text => $"{text.Key}={text.Value}\n"));
            File.WriteAllText(Path.Combine(folder, "texts", $"{file.Language}.txt"), lines);
        }
    }

    /// <summary>Logs every other fault with its file and entry.</summary>
    public void Check(ContentWriter content)
    {
        if (!m_IsReadable)
            return;
        new ConfigurationCheck(m_Configuration, m_TextCheck, content).Run();
        m_TextCheck.CheckUse();
    }
}
