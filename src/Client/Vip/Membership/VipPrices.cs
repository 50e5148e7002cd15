using System.Globalization;
using System.Text.RegularExpressions;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>What a membership costs, in words.</summary>
internal static partial class VipPrices
{
    public static string Describe(VipSubscriptionPack pack) => LocaleManager.I.GetLocaleString(pack.HasFreeTrial ? "VIP_P2_51" : "VIP_P2_59", ("XYZ", StoreUtils.GetPrice(pack)));

    /// <summary>Both figures are put in at once: one of them may stand in the other.</summary>
    /// <param name="text">The key of a text in which 9 stands for the price and 30 for the days.</param>
    public static string Describe(string text, VipPassPack pack) => Figures().Replace(LocaleManager.I.GetLocaleString(text),
        figure => figure.Value == "9" ? StoreUtils.GetPrice(pack) : pack.GetVipAccessInDays().ToString(CultureInfo.InvariantCulture));

    [GeneratedRegex("30|9")]
    private static partial Regex Figures();
}
