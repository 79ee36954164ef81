using System.Globalization;
using System.Runtime.CompilerServices;

namespace Marrowick.Game;

public sealed partial class Constants
{
    /// <summary>Gives each constant what its row says. Without a name, the row is named like the field.</summary>
    public sealed class Rows(Dictionary<string, Constant> byName, bool reportsMissing)
    {
        public readonly Dictionary<string, Constant> byName = byName;

        /// <summary>The same rows for constants that may be missing.</summary>
        public Rows Optional => reportsMissing ? new Rows(byName, false) : this;

        public int Int(int otherwise = 0, [CallerMemberName] string name = "") =>
            Find(name, "int") is { } row ? Convert.ToInt32(row.doubleValue) : otherwise;

        public float Float(float otherwise = 0, [CallerMemberName] string name = "") =>
            Find(name, "float") is { } row ? (float)row.doubleValue : otherwise;

        public bool Bool(bool otherwise = false, [CallerMemberName] string name = "") =>
            Find(name, "bool") is { } row ? row.doubleValue > 0 : otherwise;

        public string Text([CallerMemberName] string name = "")
        {
            if (byName.TryGetValue(name, out var row) && row.stringValue is { } text)
                return text;
            ReportMissing(name, "string");
            return "";
        }

        /// <summary>Written "1,2,3".</summary>
        public LevelPath Path([CallerMemberName] string name = "") => LevelPath.ParseFromCSV(Text(name));

        /// <summary>What is no number is left out.</summary>
        public int[] Ints([CallerMemberName] string name = "") =>
            [.. List(name).Where(piece => int.TryParse(piece, out _)).Select(int.Parse)];

        /// <summary>Written "V1C2L3,V1C2L4". What is no level stays as an undefined one.</summary>
        public LevelPath[] Paths([CallerMemberName] string name = "") =>
            [.. List(name).Select(LevelPath.ParseFromString)];

        /// <summary>In UTC; without a zone the text means the device's time.</summary>
        public DateTime Date([CallerMemberName] string name = "")
        {
            var text = Text(name);
            if (DateTime.TryParse(
                text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal,
                out var date) || text == "")
                return date;
            DebugUtils.LogError($"Constants: '{name}' is no date: '{text}'");
            return default;
        }

        private string[] List(string name) => Text(name) is { Length: > 0 } text ? text.Split(',') : [];

        private Constant? Find(string name, string typeName)
        {
            if (!byName.TryGetValue(name, out var row))
            {
                ReportMissing(name, typeName);
                return null;
            }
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
