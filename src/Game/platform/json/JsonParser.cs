/*
 * Checks the tokens by recursive descent and lays the values out in one flat list. Parse reads the
 * root, and ParseObject, ParseArray and ParseValue call each other for what is nested.
 * CurrentToken is the one token looked ahead: each of these methods starts on the first token of
 * its value and stops on the first one after it. The finished list goes to JsonResult, which steps
 * through it by the node sizes.
 */
using JsonNode = Marrowick.Game.JsonResult.JsonNode;

namespace Marrowick.Game;

/// <summary>Builds a document from tokens.</summary>
public sealed class JsonParser
{
    /// <summary>
    /// Bounds the recursion, so deep input ends in an InvalidJsonException and not in a stack
    /// overflow; the 65th level is refused.
    /// </summary>
    private const int MaxDepth = 64;

    private List<JsonNode> m_Nodes = [];
    private IEnumerator<JsonToken> m_Enum = Enumerable.Empty<JsonToken>().GetEnumerator();
    private int m_Depth;

    private JsonToken CurrentToken { get; set; }

    /// <exception cref="InvalidJsonException">The tokens are not a valid document.</exception>
    public JsonResult Parse(IEnumerable<JsonToken> tokens)
    {
        // A new list each time, because a JsonResult returned earlier still reads the old one.
        m_Nodes = [];
        m_Depth = 0;
        using (m_Enum = tokens.GetEnumerator())
        {
            Advance();
            if (CurrentToken.Type == TokenType.OpeningCurlyBracket)
                ParseObject(null);
            else if (CurrentToken.Type == TokenType.OpeningSquareBracket)
                ParseArray(null);
            else
                throw new InvalidJsonException($"Unexpected token type {CurrentToken.Type}");
            // Only one root is accepted, so further tokens throw.
            Munch(TokenType.Eof);
        }
        return new JsonResult(m_Nodes, 0);
    }

    private void Advance() => CurrentToken = m_Enum.MoveNext() ? m_Enum.Current : new JsonToken(TokenType.Eof);

    private void Munch(TokenType expected)
    {
        if (CurrentToken.Type != expected)
            throw new InvalidJsonException($"Expected {expected} got {CurrentToken.Type}");
        Advance();
    }

    private void ParseObject(string? key)
    {
        var place = BeginScope(JsonNode.Object(0, key), TokenType.OpeningCurlyBracket);
        if (CurrentToken.Type != TokenType.ClosingCurlyBracket)
        {
            ParseMember();
            while (CurrentToken.Type != TokenType.ClosingCurlyBracket)
            {
                // A member has to follow the comma, so a trailing comma throws.
                Munch(TokenType.Comma);
                ParseMember();
            }
        }
        Munch(TokenType.ClosingCurlyBracket);
        // The size is known only now, so the placeholder is replaced. In {"a":[1,2]} the nodes are
        // object, array, 1 and 2: the array at index 1 gets 4 - 1 = 3, the object 4 - 0 = 4.
        m_Nodes[place] = JsonNode.Object(m_Nodes.Count - place, key);
        m_Depth--;
    }

    private void ParseMember()
    {
        var name = ParseString();
        Munch(TokenType.Colon);
        ParseValue(name);
    }

    private void ParseArray(string? key)
    {
        var place = BeginScope(JsonNode.Array(0, key), TokenType.OpeningSquareBracket);
        if (CurrentToken.Type != TokenType.ClosingSquareBracket)
        {
            ParseValue(null);
            while (CurrentToken.Type != TokenType.ClosingSquareBracket)
            {
                Munch(TokenType.Comma);
                ParseValue(null);
            }
        }
        Munch(TokenType.ClosingSquareBracket);
        m_Nodes[place] = JsonNode.Array(m_Nodes.Count - place, key);
        m_Depth--;
    }

    private int BeginScope(JsonNode placeholder, TokenType bracket)
    {
        if (++m_Depth > MaxDepth)
            throw new InvalidJsonException($"More than {MaxDepth} levels");
        m_Nodes.Add(placeholder);
        Munch(bracket);
        return m_Nodes.Count - 1;
    }

    private string ParseString()
    {
        // Taken before Munch, which replaces the current token.
        var text = CurrentToken.Value;
        Munch(TokenType.String);
        return (string)text!;
    }

    private void ParseValue(string? key)
    {
        switch (CurrentToken.Type)
        {
            case TokenType.String or TokenType.Number or TokenType.Bool or TokenType.Null:
                // A null token has no value, which Create turns into NullValue.
                m_Nodes.Add(JsonNode.Create(CurrentToken.Value, key));
                Advance();
                break;
            case TokenType.OpeningCurlyBracket:
                ParseObject(key);
                break;
            case TokenType.OpeningSquareBracket:
                ParseArray(key);
                break;
            default:
                throw new InvalidJsonException($"Expected value, got {CurrentToken.Type}");
        }
    }
}
