/*
 * Turns spreadsheet lines into JSON files. Setting parseCsv makes the next Frame call ParseFile,
 * which reads the records, fills the template for each and writes the result through
 * WorkshopFiles. Fill works by text replacement: a key found in the template is replaced by the
 * key plus its value, and character names are first turned into ids through m_CharacterMap. A file
 * name that is not plain is logged and skipped, and the remaining records are still handled.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Fills a template for each line of a CSV file, and writes each result to a file. Quotes are not supported: every
/// comma ends a cell.
/// </summary>
public sealed class TutorialCsvParser : Component
{
    /// <summary>
    /// The highest cell index that GetCsvRecords reads is 17, so a line needs at least 18 cells.
    /// Reading a later cell means raising this number too.
    /// </summary>
    private const int Fields = 18;

    [Authored] internal TextAsset tutorialTextAsset;
    /// <summary>
    /// Template for each file. Keys such as "level=" must stand in it without a value, because Fill
    /// keeps the key and adds the value behind it.
    /// </summary>
    [Authored] internal TextAsset referenceTextAsset;

    /// <summary>Path between the tools folder and the file names, including separators.</summary>
    [Authored] internal string fileCreationPath = "/tutorials/";

    /// <summary>Starts the conversion when set.</summary>
    [Authored] internal bool parseCsv;

    /// <summary>
    /// The lookup is exact and case-sensitive: "Morvane" gives 11 and "Wee Morvane" gives 26.
    /// </summary>
    private readonly Dictionary<string, int> m_CharacterMap = new()
    {
        ["Dumbrell"] = 10,
        ["Tremmel"] = 28,
        ["Yselda"] = 1,
        ["Pettra"] = 2,
        ["Varnie"] = 3,
        ["Juffa"] = 4,
        ["Ambrel"] = 5,
        ["Bellmoor"] = 6,
        ["Ozzet"] = 8,
        ["Wendric"] = 9,
        ["Solvina"] = 13,
        ["Tendric"] = 14,
        ["Rusko"] = 15,
        ["Quorrel"] = 17,
        ["Maddock"] = 18,
        ["Lirette"] = 19,
        ["Ottilde"] = 20,
        ["Ormelle"] = 12,
        ["Zorabel"] = 23,
        ["Corvell"] = 22,
        ["Ulbrek"] = 21,
        ["Wee Morvane"] = 26,
        ["Ebrim"] = 31,
        ["Sunnivel"] = 32,
        ["Morvane"] = 11,
        ["Yorrin"] = 35,
    };

    public void ParseFile()
    {
        // GetCsvRecords trims the cells, so the carriage return of a Windows line end does not
        // stay in the last one.
        foreach (var record in GetCsvRecords())
        {
            var text = Fill(referenceTextAsset.Text, record);
            if (WorkshopFiles.IsPlain(record.fileName))
                WorkshopFiles.Write(WorkshopFiles.Folder + fileCreationPath, $"{record.fileName}.json", text);
            else
                Log.Error($"\"{record.fileName}\" is not the name of a file.");
        }
        Log.Error("Completed Creating all files");
    }

    /// <summary>Skips lines that are too short.</summary>
    public CsvRecord[] GetCsvRecords() =>
    [
        .. from line in tutorialTextAsset.Text.Split('\n')
        let cells = Array.ConvertAll(line.Split(','), static cell => cell.Trim())
        where cells.Length >= Fields
        select new CsvRecord(
            cells[4], cells[5], cells[6], cells[7], cells[8], cells[9], cells[11], cells[12], cells[13], cells[15],
            cells[16], cells[17]),
    ];

    /// <summary>Returns −1 for an unknown name.</summary>
    public int GetCharacterId(string charName, string file)
    {
        if (m_CharacterMap.TryGetValue(charName, out var id))
            return id;
        Log.Error($"Error occurred while fetching character id --> {charName} for : {file}");
        return -1;
    }

    /// <summary>Called by a button.</summary>
    public void StartParsing() => parseCsv = true;

    protected override void Frame()
    {
        if (!parseCsv)
            return;
        ParseFile();
        // Cleared after the run, so setting the flag once gives one conversion, done within a
        // single frame.
        parseCsv = false;
    }

    private string Fill(string template, CsvRecord record)
    {
        (string Key, string Value)[] values =
        [
            ("venue=", record.venue), ("chapter=", record.chapter), ("level=", record.level), ("title=", record.title),
            ("supplyId=", record.supply), ("stationId=", record.station), ("stationBundle=", record.bundle),
            ("stationImage=", record.stationImage),
        ];
        // Replace changes each occurrence, even at the end of a longer name: "level=" would also
        // match inside "sublevel=".
        foreach (var (key, value) in values)
            template = template.Replace(key, Quote(key, value));
        return FillGuest(
            FillGuest(template, "serveToCharacterId1=", record.ch1, record.fileName), "serveToCharacterId2=", record.ch2,
            record.fileName);
    }

    /// <summary>
    /// An empty name removes the key from the text, while Fill's other keys keep an empty quoted
    /// value. "Yselda" in ch1 gives serveToCharacterId1=\"1\", and an unknown name is written as
    /// −1.
    /// </summary>
    private string FillGuest(string template, string key, string name, string file) => template.Replace(
        key, name.Length == 0 ? "" : Quote(key, GetCharacterId(name, file).ToString(CultureInfo.InvariantCulture)));

    /// <summary>Escapes the quotes, because the template is a string inside a string.</summary>
    private static string Quote(string key, string value) => $"{key}\\\"{value}\\\"";
}
