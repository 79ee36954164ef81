namespace Marrowick.Game;

/// <summary>One member of a party.</summary>
public sealed class Customer(DictParser parser)
{
    public static readonly Func<DictParser, Customer> Parse = parser => new(parser);

    private int m_CharacterId = parser.GetInt("characterId");

    /// <summary>Null when the configuration lacks it.</summary>
    public Character? character;

    /// <summary>At best.</summary>
    public int maxHeartsDropped = parser.GetInt("maxHeartsDropped");

    public int tipPercent = parser.GetInt("tipPercent");

    public int characterId
    {
        get => m_CharacterId;
        set => m_CharacterId = value;
    }

    public override string ToString() => $"Customer({characterId}: {character})";
}
