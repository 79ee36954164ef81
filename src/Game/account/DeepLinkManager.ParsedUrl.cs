namespace Marrowick.Game;

public sealed partial class DeepLinkManager
{
    /// <summary>A link such as "marrowick://store?venue=3&amp;scrollTo=coins". Nothing in it is decoded.</summary>
    public sealed class ParsedUrl
    {
        private static readonly string[] s_ValidSchemes = ["", "marrowick", "com.veska.marrowick"];

        private readonly string[] m_Path;
        private readonly Dictionary<string, string> m_Parameters = [];

        public ParsedUrl(string url)
        {
            var end = url.IndexOf("://", StringComparison.Ordinal);
            IsValid = end < 0 || s_ValidSchemes.Contains(url[..end]);
            var rest = end < 0 ? url : url[(end + 3)..];

            var query = rest.IndexOf('?');
            if (query > 0)
            {
                foreach (var pair in rest[(query + 1)..].Split('&'))
                {
                    var equals = pair.IndexOf('=');
                    m_Parameters[equals > 0 ? pair[..equals] : pair] = equals > 0 ? pair[(equals + 1)..] : "";
                }
                rest = rest[..query];
            }
            m_Path = rest.Split('/');
        }

        public bool IsValid { get; }

        public string GetFirstPathComponent() => GetPathComponent(0);

        public string GetPathComponent(int index) => m_Path.ElementAtOrDefault(index) ?? "";

        public bool HasParameter(string param) => m_Parameters.ContainsKey(param);

        public string? GetParameter(string param, string? defaultValue) =>
            m_Parameters.GetValueOrDefault(param) ?? defaultValue;
    }
}
