using Ruzizezare.Client.Platform;

namespace Ruzizezare.Client.Tests.Platform;

public class AdConsentTests
{
    [Theory]
    [InlineData(0, "", "", false, false, true)]
    [InlineData(1, "", "", false, false, false)]
    [InlineData(1, "1111111111", "", false, false, false)]
    [InlineData(1, "1111111111", "", true, false, true)]
    [InlineData(1, "1011000000", "0100001011", true, true, true)]
    [InlineData(1, "1011000000", "0100001011", true, false, false)]
    [InlineData(1, "1001000000", "1111111111", true, true, false)]
    public void ConsentIsWholeOrNone(int applies, string consents, string interests, bool vendorHasConsent, bool vendorHasInterest, bool isFull)
    {
        using var driver = new StageDriver();
        GamePrefs.SetInt("IABTCF_gdprApplies", applies);
        GamePrefs.SetString("IABTCF_PurposeConsents", consents);
        GamePrefs.SetString("IABTCF_PurposeLegitimateInterests", interests);
        GamePrefs.SetString("IABTCF_VendorConsents", new string('0', 754) + (vendorHasConsent ? "1" : ""));
        GamePrefs.SetString("IABTCF_VendorLegitimateInterests", new string('0', 754) + (vendorHasInterest ? "1" : "0"));
        Assert.Equal(isFull, AdConsent.HasFullUserConsent());
    }
}
