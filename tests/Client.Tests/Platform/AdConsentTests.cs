/*
 * Checks when adverts may count on full consent, and when the player is asked for it. The first
 * test writes the IABTCF values straight into GamePrefs and reads the verdict of AdConsent. The
 * second goes through the form as a player would, and its steps build on one another, since the
 * answer given in one visit decides whether the next one asks again.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Tests.Platform;

public class AdConsentTests
{
    /// <summary>
    /// Purposes may be covered by consent or by interest: consents at 1, 3 and 4 with interests at
    /// 2, 7, 9 and 10 are enough if the vendor has both. In the last row interest in all ten does
    /// not make up for the missing consent at 3.
    /// </summary>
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
        // The vendor's sign is the 755th. Without consent the text ends after 754 signs, so a text
        // that is too short has to count as a no.
        GamePrefs.SetString("IABTCF_VendorConsents", new string('0', 754) + (vendorHasConsent ? "1" : ""));
        GamePrefs.SetString("IABTCF_VendorLegitimateInterests", new string('0', 754) + (vendorHasInterest ? "1" : "0"));
        Assert.Equal(isFull, AdConsent.HasFullUserConsent());
    }

    [Fact]
    public void WhomTheLawProtectsIsAskedUntilHeAnswersAndCanChangeHisMind()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        Enter("TR", hasAdverts: true);
        Enter("DE", hasAdverts: false);
        Assert.Null(Form());
        Enter("DE", hasAdverts: true);
        driver.Press(Key.Escape);
        driver.Run(1);
        // Escape leaves consent full but unanswered, and therefore the next visit asks again.
        Assert.True(AdConsent.HasFullUserConsent() && !AdConsent.IsAnswered);
        Enter("DE", hasAdverts: true);
        Answer("NO");
        Assert.False(AdConsent.HasFullUserConsent());
        Enter("DE", hasAdverts: true);
        // A no is an answer too, so the form stays away.
        Assert.Null(Form());

        ModalManager.I.OpenSettingsModal();
        driver.Run(1);
        driver.Stage.Root.Find<Button>("AD_PRIVACY")!.Press();
        driver.Run(1);
        Answer("YES");
        Assert.True(AdConsent.HasFullUserConsent());

        // Each visit brings a new user and loads the scene anew, so whatever is still known of his
        // answer was not kept in the user data.
        void Enter(string country, bool hasAdverts)
        {
            UserManager.I.userData = new UserData(new() { countryCode = country, enableCmpSdk = hasAdverts });
            driver.Stage.Scenes.Load("HomeScene");
            driver.Run(1);
            AdsManager.I.Initialize(isEligibleForInterstitial: false);
            AdsManager.I.CheckForGDPRConsent();
            driver.Run(1);
        }

        // Null when no form is open, which is what the tests for silence rely on.
        CommonModal? Form() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal) ? driver.Stage.Root.Find<CommonModal>() : null;

        void Answer(string button)
        {
            driver.Click(Form()!.FindAll<Button>().Single(found => found.Text == button));
            driver.Run(1);
        }
    }
}
