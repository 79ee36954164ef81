namespace Marrowick.Game;

public struct BankInfo
{
    /// <summary>Also that of the template which carries the bank.</summary>
    public string bankName;
    public string assetBundleName;
    public BankPriority priority;

    /// <summary>Stands in while this one is not there yet.</summary>
    public string fallbackBankName;
}
