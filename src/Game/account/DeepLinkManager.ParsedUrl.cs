namespace Marrowick.Game;

public sealed partial class DeepLinkManager
{
    /// <summary>A link taken apart: "marrowick://play?venue=2&amp;chapter=1" has the path "play" and two parameters.</summary>
    public sealed class ParsedUrl
    {
        private readonly string[] m_Path;
        private readonly Dictionary<string, string> m_Parameters = [];

        public ParsedUrl(string url)
        {
            var rest = url;
            IsValid = true;
            if (url.IndexOf("://", StringComparison.Ordinal) is >= 0 and var colon)
            {
                IsValid = colon == 0 || s_ValidSchemes.Contains(url[..colon]);
                rest = url[(colon + 3)..];
            }
            if (url.IndexOf(kDynamicLinkBaseUrl, StringComparison.Ordinal) is >= 0 and var host)
            {
                IsValid = true;
                rest = url[Math.Min(host + kDynamicLinkBaseUrl.Length + 1, url.Length)..];
            }

            var question = rest.IndexOf('?');
            if (question > 0)
                ReadParameters(rest[(question + 1)..]);
            m_Path = (question > 0 ? rest[..question] : rest).Split('/');
        }

        /// <summary>It leads into the game.</summary>
        public bool IsValid { get; }

        public string GetFirstPathComponent => GetPathComponent(0);

        public Dictionary<string, string> GetParameters => m_Parameters;

        public Dictionary<string, object?> GetParametersAsObjectDictionary =>
            m_Parameters.ToDictionary(pair => pair.Key, pair => (object?)pair.Value);

        /// <summary>Empty beyond the last one.</summary>
        public string GetPathComponent(int index) => index < m_Path.Length ? m_Path[index] : "";

        public bool HasParameter(string param) => m_Parameters.ContainsKey(param);

        public string? GetParameter(string param, string? defaultValue) =>
            m_Parameters.GetValueOrDefault(param, defaultValue!);

        public override string ToString() =>
            $"ParsedUrl({string.Join(", ", m_Path)} {string.Join(", ", m_Parameters.Select(p => $"{p.Key}={p.Value}"))})";

        private void ReadParameters(string query)
        {
            foreach (var piece in query.Split('&'))
            {
                var equals = piece.IndexOf('=');
                if (equals > 0)
                    m_Parameters[piece[..equals]] = piece[(equals + 1)..];
                else
                    m_Parameters[piece] = "";
            }
        }
    }
}
