using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>Shows the offer that runs now. It closes when that ends or is bought; what comes next shows another time.</summary>
public sealed partial class OfferHandlerModal : BaseModal
{
    private static Offers Offers => UserManager.I.userData!.Part<Offers>();

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        LobbyOffer.I.WasShown = true;
        if (Offers.Active is { id: > 0 } offer)
            Show(offer);
        else
            CloseModal();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OfferUpdated] = _ => CloseModal();
    }

    private void Show(Offer offer)
    {
        testOfferInfo.Active = false;
        var theme = Offers.Theme;
        var headings = string.Create(CultureInfo.InvariantCulture, $"EDLPTHEME_{theme.ToUpperInvariant()}_H{Offers.HeaderIndex}_");
        // There are no words for a feast that a host has thought of.
        if (theme != "" && LocaleManager.I.HasText(headings + "1"))
            Show(offer, headings + "1", FindPlace(theme), headings + "2");
        else
        {
            var isWelcome = Product.IsWelcomePackID(offer.packageId);
            var deal = Deal.For(offer, Offers.TimeLeft);
            if (!isWelcome && !Offers.IsBngn)
                UpdateTestOfferInfo(offer);
            Show(offer, isWelcome ? "WELCOME_ABOARD" : Offers.IsBngn ? "BUNDLE_DEAL" : deal.Name, theme != "" ? FindPlace(theme) : places[isWelcome ? 0 : deal.ScreenType],
                isNew: !isWelcome && !Offers.IsBngn && deal.IsInNewPlace(offer));
        }
        timer.StartTimer(Offers.TimeLeft);
        purchases.Follow(ModalData, offer.packageId);
    }

    /// <summary>Several offers look alike, and testers want to know which one this is.</summary>
    private void UpdateTestOfferInfo(Offer offer)
    {
        var (price, variant) = ConfigManager.I.GetConfig<EdlpConfig>().GetPlace(offer.id);
        testOfferInfo.Text = string.Create(CultureInfo.InvariantCulture, $"x: {price} y: {variant}");
        testOfferInfo.Active = DeviceManager.IsDevBuild;
    }

    /// <summary>A server may name one that this program does not know.</summary>
    private static string FindPlace(string theme) =>
        ConfigManager.I.GetConfig<ThemeConfig>().ThemeMap?.GetValueOrDefault(theme)?.EdlpFrame is { } frame && DialogFrameManager.I.GetEDLPFrame(frame) is { } place && places.Contains(place)
            ? place : places[0];
}

public static class OfferOpeners
{
    /// <param name="source">For usage events.</param>
    public static void OpenOfferPackModal(this ModalManager modals, string source) =>
        modals.OpenModal(ModalNames.OfferHandlerModal, new ModalData { LaunchSource = source, LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });
}
