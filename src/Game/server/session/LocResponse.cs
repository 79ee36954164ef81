/*
 * Offers a downloaded language file as text, with null turned into an empty string.
 */
namespace Marrowick.Game;

public sealed class LocResponse : HttpResponse
{
    public string Text => m_ResponseString ?? "";
}
