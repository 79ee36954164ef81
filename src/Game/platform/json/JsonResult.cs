namespace Marrowick.Game;

/// <summary>View of one value in a document. Conversions return a default value for an unsuitable type.</summary>
public readonly partial struct JsonResult
{
    public static readonly JsonResult Empty;
    public static readonly IReadOnlyList<JsonResult> EmptyList = [];

    private readonly List<JsonNode>? m_Nodes;
    private readonly int m_Index;
    private readonly int m_End;

    internal JsonResult(List<JsonNode> nodes, int index)
    {
        m_Nodes = nodes;
        m_Index = index;
        m_End = index + nodes[index].Size;
    }

    public bool HasValue => m_Index < m_End;

    public bool IsObject => HasValue && GetNode().IsObject;

    public bool IsString => HasValue && GetNode().IsString;

    /// <summary>Number of members or elements.</summary>
    public int Count => HasValue && GetNode() is { IsObject: true } or { IsArray: true } ? GetMembers().Count() : 0;

    /// <summary>Returns the first member with this name.</summary>
    public JsonResult this[string? key] =>
        key is not null && IsObject ? GetMembers().FirstOrDefault(member => member.GetNode().Key == key) : Empty;

    public static implicit operator string?(JsonResult result) => result.AsString();

    public static implicit operator int(JsonResult result) => result.AsInt32();

    public static implicit operator long(JsonResult result) => result.AsInt64();

    public static implicit operator bool(JsonResult result) => result.AsBoolean();

    public string? AsString() => HasValue ? GetNode().AsString() : null;

    public decimal AsDecimal() => HasValue ? GetNode().AsDecimal() : 0;

    /// <exception cref="OverflowException">The number is too large.</exception>
    public int AsInt32() => decimal.ToInt32(AsDecimal());

    /// <exception cref="OverflowException">The number is too large.</exception>
    public long AsInt64() => decimal.ToInt64(AsDecimal());

    public bool AsBoolean() => HasValue && GetNode().AsBoolean();

    /// <summary>Returns members or elements. A single value returns itself.</summary>
    public IEnumerable<JsonResult> AsEnumerable()
    {
        if (!HasValue || GetNode().IsNull)
            return EmptyList;
        return GetNode() is { IsObject: true } or { IsArray: true } ? GetMembers() : [this];
    }

    public IEnumerator<JsonResult> GetEnumerator() => AsEnumerable().GetEnumerator();

    /// <summary>Later members replace earlier ones with the same name.</summary>
    public Dictionary<string, JsonResult> AsDictionary()
    {
        var members = new Dictionary<string, JsonResult>();
        if (IsObject)
        {
            foreach (var member in GetMembers())
                members[member.GetNode().Key!] = member;
        }
        return members;
    }

    /// <summary>Returns names in document order, including duplicates.</summary>
    public IEnumerable<string> GetKeys() => IsObject ? GetMembers().Select(static member => member.GetNode().Key!) : [];

    private JsonNode GetNode() => m_Nodes![m_Index];

    private JsonResult FromIndex(int index) => new(m_Nodes!, index);

    private int GetNextNodeIndex(int index) => index + m_Nodes![index].Size;

    private IEnumerable<JsonResult> GetMembers()
    {
        for (var index = m_Index + 1; index < m_End; index = GetNextNodeIndex(index))
            yield return FromIndex(index);
    }
}
