/*
 * Checks without a server when the client speaks of the membership by itself, in an offer and in
 * the daily calendar. Each test puts made-up user data into UserManager, where the experiment's
 * value decides whether there is a club, then opens modals and looks at what is shown.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Vip;

/// <summary>The membership as the lobby offers it by itself.</summary>
public sealed class VipOfferTests
{
    /// <summary>The server's table may list the offer by both of its names, and whoever waits for it behind something else may join meanwhile.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void NobodyIsOfferedTheMembershipTwiceAndNoMemberAtAll(bool joins, int offers)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { xp = 9000, experimentData = new() { [Experiment.Vip] = 1 } });
        GamePrefs.SetBool(Prefs.VipButtonFtueShown, true);
        // Only the access counts here, not the value: the manager is touched before the scene
        // loads.
        _ = PopupPriorityManager.I;
        driver.Stage.Scenes.Load("HomeScene");
        // This modal keeps the screen taken, so that both offers have to wait behind it and he can
        // join in between.
        ModalManager.I.OpenCommonModal(new() { heading = "YES" });
        driver.Run(1);
        // Nine per session are allowed, so that this limit cannot be what holds back the second
        // offer.
        foreach (var name in new[] { ModalNames.VipSubscriptionPerksModal, ModalNames.VipSubscriptionModal })
            DialogLaunchManager.I.TryLaunch(new(name, new Dictionary<string, int>(), MaxPerSession: 9));
        if (joins)
            VipManager.I!.HandleVipDataRes(new() { VipExpireTime = 1000 });
        ModalManager.I.CloseCommonModal();
        var seen = 0;
        // Each round closes the offer and looks whether another follows. A second one would make
        // it 2, and for a member the loop never begins.
        for (driver.Run(2); ModalManager.I.IsModalOpenByName(ModalNames.VipSubscriptionPerksModal); driver.Run(2))
        {
            seen++;
            ModalManager.I.CloseModalByName(ModalNames.VipSubscriptionPerksModal);
        }
        Assert.Equal(offers, seen);
    }

    /// <summary>
    /// Both cases differ in the experiment alone, so the label can depend on nothing else.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void TheCalendarSpeaksOfTheClubOnlyWhereTheHostHasOne(int club, bool isNamed)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { xp = 9000, experimentData = new() { [Experiment.Vip] = club }, dailyLoginData = new() { loginStreak = 1, days = 1 } });
        ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal);
        driver.Run(1);
        Assert.Equal(isNamed, driver.Stage.Root.FindAll<Label>().Any(static label => label is { IsActive: true, Text: "VIP members get more" }));
    }
}
