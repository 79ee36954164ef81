namespace Marrowick.Game;

public sealed partial class DeepLinkManager
{
    /// <summary>Parsed link such as "marrowick://store?venue=3&amp;scrollTo=coins". Values are not decoded.</summary>
    public sealed class ParsedUrl
    {
        private readonly string[] m_Path;

        /// <summary>Keeps the last value of a repeated key.</summary>
        private readonly Dictionary<string, string> m_Parameters = [];

        public ParsedUrl(string url)
        {
            var end = url.IndexOf("://", StringComparison.Ordinal);
            // A link without a scheme, such as "store/3", counts as valid. Otherwise the scheme
            // must match the list exactly, including its case.
            IsValid = end <= 0 || kValidDeepLinkUrlSchemes.Contains(url[..end]);
            var rest = end < 0 ? url : url[(end + 3)..];
            if (IsOnWebSite(rest))
            {
                // Web schemes are not in the list, so a website address becomes valid only here.
                // The cut also drops the character after the host, and Math.Min covers an address
                // that ends with the host.
                IsValid = true;
                rest = rest[Math.Min(kDynamicLinkBaseUrl.Length + 1, rest.Length)..];
            }

            var query = rest.IndexOf('?');
            if (query > 0)
            {
                foreach (var pair in rest[(query + 1)..].Split('&'))
                {
                    var equals = pair.IndexOf('=');
                    // Splits at the first equals sign: "a=b=c" gives key "a" and value "b=c",
                    // while "silent" alone gives an empty value.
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

        /// <summary>
        /// The default replaces only a missing key; a key without a value gives empty text.
        /// </summary>
        public string? GetParameter(string param, string? defaultValue) =>
            m_Parameters.GetValueOrDefault(param) ?? defaultValue;

        /// <summary>
        /// Hands out the internal dictionary itself, so changes by a caller would show in later
        /// lookups.
        /// </summary>
        public Dictionary<string, string> GetParameters() => m_Parameters;

        /// <summary>Parameters in the format for analytics.</summary>
        public Dictionary<string, object?> GetParametersAsObjectDictionary() =>
            m_Parameters.ToDictionary(parameter => parameter.Key, object? (parameter) => parameter.Value);

        /// <summary>Contains parameters that may be secret. Do not log it.</summary>
        public override string ToString()
        {
            var parameters = m_Parameters.Select(parameter => $"{parameter.Key}={parameter.Value}");
            return $"ParsedUrl({string.Join(", ", m_Path)} {{{string.Join(", ", parameters)}}})";
        }

        /// <summary>Compares only the host, because its name may also occur elsewhere in an address.</summary>
        private static bool IsOnWebSite(string address) =>
            address.StartsWith(kDynamicLinkBaseUrl, StringComparison.OrdinalIgnoreCase)
            && (address.Length == kDynamicLinkBaseUrl.Length || address[kDynamicLinkBaseUrl.Length] is '/' or '?');
    }
}
