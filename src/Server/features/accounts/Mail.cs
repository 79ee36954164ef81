using System.Globalization;
using System.Text;

namespace Marrowick.Server;

/// <summary>
/// Letters that leave the game. They are files in the folder "outbox" beside the save, for whoever looks after the
/// server to send on or to open.
/// </summary>
internal static class Mail
{
    private const string Sender = "Marrowick <nell@marrowick.localhost>";

    /// <param name="kind">Its texts are "mail:KIND:subject" and "mail:KIND:body".</param>
    /// <param name="code">Stands in the body.</param>
    public static void Send(Turn turn, string playerId, string address, string kind, string code)
    {
        var texts = turn.Documents.TextsIn(turn.StateOf<AccountState>(playerId).Language);
        var subject = texts.FindText($"mail:{kind}:subject");
        var body = texts.FindText($"mail:{kind}:body").Replace("[1]", code).Replace("\\n", "\r\n");
        var date = DateTimeOffset.FromUnixTimeMilliseconds(turn.Now).ToString("R", CultureInfo.InvariantCulture);
        var letter = string.Join(
            "\r\n",
            $"From: {Sender}",
            $"To: {address}",
            $"Subject: =?utf-8?B?{Encode(subject)}?=",
            $"Date: {date.Replace("GMT", "+0000")}",
            "MIME-Version: 1.0",
            "Content-Type: text/plain; charset=utf-8",
            "Content-Transfer-Encoding: base64",
            "",
            Convert.ToBase64String(Encoding.UTF8.GetBytes(body), Base64FormattingOptions.InsertLineBreaks),
            "");
        var folder = Directory.CreateDirectory(FolderOf(turn));
        var name = Path.Combine(folder.FullName, Secrets.Hash(playerId)[..16]);
        // Its code is good only once it is saved. By then there must be room for the letter.
        var draft = $"{name}-{kind}.draft";
        File.WriteAllText(draft, letter, Encoding.ASCII);
        var file = $"{name}-{turn.NewId()}.eml";
        turn.WhenSaved(() => File.Move(draft, file));
    }

    /// <summary>All that were written to the player of this turn.</summary>
    public static void DeleteAll(Turn turn)
    {
        var folder = FolderOf(turn);
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.GetFiles(folder, $"{Secrets.Hash(turn.PlayerId)[..16]}-*"))
            File.Delete(file);
    }

    private static string FolderOf(Turn turn) => Path.Combine(turn.Options.Folder, "outbox");

    private static string Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));
}
