/*
 * Wraps one service instance of the native library, held as the handle m_NativeService, behind
 * several service interfaces. Initialize obtains the handle and has to run before the other calls,
 * since Call puts it in front of the arguments of each function. Simple members just forward and
 * cast the reply, while SetValue first converts its value to text through UpdateValueInput.
 * Dispose ends the component through Destroy, and Destroyed gives the handle back to the library.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Forwards calls to the native library of the central services.</summary>
public sealed partial class NativeVeskaCentralServices
    : Component, IVeskaCentralServices, IConsent, IAccount, IProfileService, ITags, IEVS
{
    public const string DLLImportName = "veskacentralservices";

    private readonly DeviceObject m_Library = DeviceBridge.Instance.Create(DLLImportName);
    /// <summary>
    /// Zero before Initialize and after Destroyed.
    /// </summary>
    private nint m_NativeService;

    public event Action<ShowConsentResult>? ShowConsentReceived;

    public event Action<ConsentUpdateResult>? ConsentUpdateReceived;

    public event Action<string?>? TriggerEventShown;

    public event Action<string?>? TriggerEventDismissed;

    /// <summary>
    /// This and the next four properties return the same object, so they share its handle and its
    /// lifetime.
    /// </summary>
    public IProfileService ProfileService => this;

    public IConsent Consent => this;

    public IAccount Account => this;

    public ITags Tags => this;

    public IEVS EVS => this;

    /// <summary>Call once, right after adding the component.</summary>
    public void Initialize(string jsonConfig, IReadOnlyDictionary<string, object?>? runtimeConfig) =>
        m_NativeService = (nint)m_Library.Call(
            "VeskaCentralServices_createCentralServices", jsonConfig, JSONArg(runtimeConfig), SceneObject.Name)!;

    public void SetUserID(string? userID) => Call("setUserID", userID);

    /// <summary>
    /// Unboxing needs an int reply; null or another type throws.
    /// </summary>
    public int GetDeviceTier() => (int)Call("getDeviceTier")!;

    public string? GetIdentityPin() => (string?)Call("getIdentityPin");

    public PrivacyResponseStatus GetPrivacyResponseStatus(PrivacyType type)
    {
        // Members missing from the reply read as 0, which is the undetermined or none member of
        // each of these enums.
        var status = AJson.ParseString((string)Call("getPrivacyResponseStatus", (int)type)!);
        return new PrivacyResponseStatus(
            (PrivacyApplyType)status["applyType"].AsInt32(),
            (PrivacyApplyStatus)status["applyStatus"].AsInt32(),
            (UserResponseType)status["responseType"].AsInt32(),
            (UserResponseStatus)status["responseStatus"].AsInt32(),
            (UserAgeStatus)status["ageStatus"].AsInt32());
    }

    public void TriggerEvent(string? eventName) => Call("triggerEvent", eventName);

    /// <summary>Replaces texts of the consent form.</summary>
    public void ConsentFormOverrides(IReadOnlyDictionary<string, string>? overrides) =>
        Call("Consent_consentFormOverrides", JSONArg(overrides));

    public void Show(string? placement) => Call("Consent_show", placement, SceneObject.Name);

    public bool IsSettingsUIInteractable() => IsTrue("Consent_isSettingsUIInteractable");

    public bool IsInternalTargetedAdsUIInteractable() => IsTrue("Consent_isInternalTargetedAdsUIInteractable");

    public bool IsCmpConsentEnabled() => IsTrue("Consent_isCmpConsentEnabled");

    /// <exception cref="ArgumentException">The type is not supported by the profile.</exception>
    /// <exception cref="OverflowException">The number is too large.</exception>
    public void SetValue(string name, object val, string? op)
    {
        ArgumentNullException.ThrowIfNull(name);
        ArgumentNullException.ThrowIfNull(val);
        var input = new UpdateValueInput(name).DoOp(op);
        // The type of the value picks the converter. A ulong above long.MaxValue overflows in
        // Convert.ToInt64, and an unsupported type throws before anything is sent.
        UpdateValue(val switch
        {
            string text => input.ValString(text),
            sbyte or short or int or long or byte or ushort or uint or ulong =>
                input.ValNumberFromInt64(Convert.ToInt64(val, CultureInfo.InvariantCulture)),
            float or double => input.ValNumberFromDouble(Convert.ToDouble(val, CultureInfo.InvariantCulture)),
            decimal number => input.ValNumberFromDecimal(number),
            bool flag => input.ValBool(flag),
            DateTime date => input.ValTimestamp(date),
            Version version => input.ValVersion(version),
            _ => throw new ArgumentException("Unsupported value type: " + val.GetType().Name),
        });
    }

    public void UpdateValue(UpdateValueInput val)
    {
        ArgumentNullException.ThrowIfNull(val);
        // Column type and map key stay null unless ColMap or DoCol was called, as is the case for
        // SetValue.
        Call("ProfileService_updateValue", val.mName, val.mColType, val.mMapKey, val.mValType, val.mVal, val.mOp);
    }

    public void Dispose() => Destroy();

    /// <summary>
    /// Exchange reads the handle and zeroes the field in one step, so only one caller can pass on
    /// the real handle.
    /// </summary>
    protected override void Destroyed() =>
        m_Library.Call("VeskaCentralServices_destroy", Interlocked.Exchange(ref m_NativeService, 0));

    /// <summary>
    /// Null stays a null argument instead of becoming the JSON text null.
    /// </summary>
    private static string? JSONArg(object? value) => value is null ? null : JsonUtil.ToJson(value);

    private bool IsTrue(string function) => (int)Call(function)! != 0;

    /// <summary>
    /// Show, for example, calls VeskaCentralServices_Consent_show with the handle, the placement
    /// and the name of the scene object.
    /// </summary>
    private object? Call(string function, params object?[] arguments) =>
        m_Library.Call("VeskaCentralServices_" + function, [m_NativeService, .. arguments]);
}
