/*
 * Turns configuration rows, keyed by name, into the typed values that the field initializers of
 * Constants ask for. CallerMemberName supplies the name of the field being initialized, so a
 * reader needs a name only where the row is called something else. Numbers and switches go through
 * Find; texts, paths, lists and dates go through Text. Both call ReportMissing when there is no
 * usable row and let the reader yield its fallback, so an absent row does not stop the loading.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Marrowick.Game;

public sealed partial class Constants
{
    /// <summary>Reads constants from their rows. By default the row has the name of the field.</summary>
    public sealed class Rows(Dictionary<string, Constant> byName, bool reportsMissing)
    {
        /// <summary>
        /// Public so that Constants can keep the rows and later lay overrides over them.
        /// </summary>
        public readonly Dictionary<string, Constant> byName = byName;

        /// <summary>Reader that does not report missing rows.</summary>
        public Rows Optional => reportsMissing ? new Rows(byName, false) : this;

        /// <summary>
        /// Rounds to the nearest integer and halves to the even one, so 2.5 gives 2 and 3.5 gives
        /// 4. A value outside the range of int throws.
        /// </summary>
        public int Int(int otherwise = 0, [CallerMemberName] string name = "") =>
            Find(name, "int") is { } row ? Convert.ToInt32(row.doubleValue) : otherwise;

        public float Float(float otherwise = 0, [CallerMemberName] string name = "") =>
            Find(name, "float") is { } row ? (float)row.doubleValue : otherwise;

        public bool Bool(bool otherwise = false, [CallerMemberName] string name = "") =>
            Find(name, "bool") is { } row ? row.doubleValue > 0 : otherwise;

        public string Text([CallerMemberName] string name = "")
        {
            // A row without text counts as missing, while an empty text is returned without a
            // report.
            if (byName.TryGetValue(name, out var row) && row.stringValue is { } text)
                return text;
            ReportMissing(name, "string");
            return "";
        }

        /// <summary>Format: "1,2,3".</summary>
        public LevelPath Path([CallerMemberName] string name = "") => LevelPath.ParseFromCSV(Text(name));

        /// <summary>Skips invalid numbers.</summary>
        public int[] Ints([CallerMemberName] string name = "") =>
            [.. List(name).Where(piece => int.TryParse(piece, out _)).Select(int.Parse)];

        /// <summary>Format: "V1C2L3,V1C2L4". Invalid entries become undefined paths.</summary>
        public LevelPath[] Paths([CallerMemberName] string name = "") =>
            [.. List(name).Select(LevelPath.ParseFromString)];

        /// <summary>Returns UTC. A text without time zone is read as local time.</summary>
        public DateTime Date([CallerMemberName] string name = "")
        {
            var text = Text(name);
            // A failed parse leaves the minimum date, which an empty text returns here without a
            // second error.
            if (DateTime.TryParse(
                text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal,
                out var date) || text == "")
                return date;
            DebugUtils.LogError($"Constants: '{name}' is no date: '{text}'");
            return default;
        }

        /// <summary>
        /// Splitting an empty text would give one empty piece instead of none.
        /// </summary>
        private string[] List(string name) => Text(name) is { Length: > 0 } text ? text.Split(',') : [];

        private Constant? Find(string name, string typeName)
        {
            if (!byName.TryGetValue(name, out var row))
            {
                ReportMissing(name, typeName);
                return null;
            }
            // A text beside a zero suggests the wrong kind of row. It is only reported: the row
            // still counts as found, so the reader returns 0 or false, not its fallback.
            if (reportsMissing && row is { doubleValue: 0, stringValue.Length: > 0 })
                DebugUtils.LogError($"Constants: '{name}' is no {typeName}: '{row.stringValue}'");
            return row;
        }

        private void ReportMissing(string name, string typeName)
        {
            if (reportsMissing)
                DebugUtils.LogError(FormatMissingConfig(name, typeName), blamedMethodName: $"Constants.{name}");
        }
    }
}
