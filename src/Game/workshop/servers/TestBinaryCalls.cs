/*
 * Gives each of two buttons a handler that sends the same InitRequest, differing only in the
 * payload format. When the answer arrives, its server time is shown behind the name of the format,
 * so the label tells which of the two was decoded.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sends the first request in its binary formats, and shows the server time.</summary>
public sealed class TestBinaryCalls : Component
{
    [Authored] internal ButtonAdv protobufButton = null!;
    [Authored] internal ButtonAdv flatbufferButton = null!;
    [Authored] internal Label serverResponseField = null!;

    protected override void Created()
    {
        protobufButton.Clicked.Add(() => Send(PayloadFormat.kProto));
        flatbufferButton.Clicked.Add(() => Send(PayloadFormat.kFlat));
    }

    private void Send(PayloadFormat format) => HttpUtils.GetMarrowickApiHttpClient().Execute(new InitRequest(
        LocalDevSettingsController.GetCurrentAppVersion(), LocalSaveManager.Instance.SelectedLanguage,
        InitHttpController.ClientKind, PlatformUtils.GetPlatformIdForServer(),
        (_, response) =>
        {
            // The answer can arrive after this component was destroyed. A response of another type
            // or without InitInfo leaves the label unchanged. The time is read as Unix
            // milliseconds and shown in UTC.
            if (this != null && response is InitResponse { InitInfo: { } info })
                serverResponseField.Text =
                    $"{format}: {DateTimeOffset.FromUnixTimeMilliseconds(info.serverTime):yyyy-MM-dd HH:mm:ss}";
        },
        null, isSync: false, format));
}
