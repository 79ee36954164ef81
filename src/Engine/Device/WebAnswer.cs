/*
 * Pairs a response's status with its raw body, which is decoded as UTF-8 at each read of the text.
 */
using System.Text;

namespace Marrowick.Engine;

public sealed class WebAnswer(int status, byte[] body)
{
    private const int NotModified = 304;

    public int Status { get; } = status;

    public byte[] Body { get; } = body;

    public string Text => Encoding.UTF8.GetString(Body);

    public bool IsSuccess => Status is (>= 200 and < 300) or NotModified;
}
