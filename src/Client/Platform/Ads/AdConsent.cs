namespace Ruzizezare.Client.Platform;

/// <summary>
/// Whether the player agrees to adverts that are chosen for him. A consent platform that asks him keeps the answer on the device under the names of the
/// Transparency and Consent Framework; where none has ever asked, there is nothing that the player could have refused.
/// </summary>
public static class AdConsent
{
    private const int Vendor = 755, Purposes = 10;

    private static readonly int[] needConsent = [1, 3, 4], needConsentOrInterest = [2, 7, 9, 10];   // purposes

    public static bool IsAnswered => GamePrefs.GetString("IABTCF_PurposeConsents") != "";

    /// <summary>The answer of a player whom the law protects: to everything, or to nothing.</summary>
    public static void Keep(bool agrees)
    {
        var answer = agrees ? '1' : '0';
        GamePrefs.SetInt("IABTCF_gdprApplies", 1);
        GamePrefs.SetString("IABTCF_PurposeConsents", new string(answer, Purposes));
        GamePrefs.SetString("IABTCF_VendorConsents", new string('0', Vendor - 1) + answer);
        GamePrefs.Flush();
    }

    public static void Forget()
    {
        GamePrefs.DeleteKey("IABTCF_PurposeConsents");
        GamePrefs.Flush();
    }

    public static bool HasFullUserConsent() => GamePrefs.GetInt("IABTCF_gdprApplies") != 1 || HasGDPRConsent();

    private static bool HasGDPRConsent()
    {
        var consents = GamePrefs.GetString("IABTCF_PurposeConsents");
        var interests = GamePrefs.GetString("IABTCF_PurposeLegitimateInterests");
        var mayInterest = HasAttribute(GamePrefs.GetString("IABTCF_VendorLegitimateInterests"), Vendor);
        return HasAttribute(GamePrefs.GetString("IABTCF_VendorConsents"), Vendor)
            && needConsent.All(purpose => HasAttribute(consents, purpose))
            && needConsentOrInterest.All(purpose => HasAttribute(consents, purpose) || mayInterest && HasAttribute(interests, purpose));
    }

    /// <summary>The values are rows of ones and noughts, counted from 1.</summary>
    private static bool HasAttribute(string row, int index) => row.Length >= index && row[index - 1] == '1';
}
