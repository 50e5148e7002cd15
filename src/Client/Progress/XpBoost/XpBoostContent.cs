/*
 * Registers with the catalog what the boost needs: its player part, the server messages, the
 * modals, the lobby entry and its places at the end of a game and in the header. Server news goes
 * into XpBoostManager or, for the super boost, into the user's own record, and XpBoostUpdate then
 * tells the views to redraw. The lambdas look the manager up through XpBoostLooks.Boost at each
 * call, so they follow a change of user.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

internal sealed class XpBoostContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<XpBoostManager>();
        catalog.PlayerNews<XpBoostManager, XpBoostData>(UserPayloadURI.GetXpBoostData, static (boost, data) => boost.SetXpBoostData(data));
        catalog.AskAfterTest(UserPayloadURI.GetXpBoostData, static news => news.xpBoostWinStreak >= 0);
        // The end card and the end news send this request, but the streak itself changes here:
        // Revive ignores an answer with an error code, else it sets the streak and triggers the
        // events.
        catalog.PlayerNews<XpBoostManager, XpBoostStreakRevive>(UserPayloadURI.GetXPBoostStreakRevive, static (boost, answer) => boost.Revive(answer));
        catalog.UserMessage<SuperBoostData>(UserPayloadURI.SuperBoostData, static data =>
        {
            // Factor and time of the super boost live on the user, not in XpBoostData, so this
            // handler has to trigger XpBoostUpdate itself.
            if (UserManager.I.userData is not { } user)
                return;
            (user.xpMul, user.superBoostTime) = (data.xpMul, data.xpMulExpire);
            EventManager.I.TriggerEvent(EventType.XpBoostUpdate);
        });
        // Without a manager the status is Locked; otherwise an end time above zero means Active.
        // The card has a status of its own, which a super boost makes Active even while the event
        // rests.
        catalog.Feature(FeatureType.XP_BOOST, static () => new FeatureInfo
        {
            FeatureType = FeatureType.XP_BOOST,
            EventType = FeatureEventType.XpBoost,
            AssetsRef = new()
            {
                TitleLocaleTag = "XP_BOOST",
                FeatureSprite = "lobby/boost",
            },
            GetFeatureEventStatusCustomProvider = static () => XpBoostLooks.Boost?.Data is not { } data ? new(FeatureEventStatus.Locked)
                : new(data.eventEndTime > 0 ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, (float)data.eventEndTime, (float)data.nextEventStartTime),
            GetCardStatusCustomProvider = static () => XpBoostLooks.Boost?.IsSuperBoostActive() == true ? FeatureEventStatus.Active : null,
            OpenEvent = static _ => XpBoostLooks.Open(),
            OpensInAnyStatus = true,
        });
        catalog.Modal<XpBoostModal>(ModalNames.XpBoostModal);
        catalog.Modal<XpBoostForm>(nameof(XpBoostForm));
        catalog.DebugOption("XP boost: a streak, or another time", static () => ModalManager.I.OpenModal(nameof(XpBoostForm)));
        // EndsIn covers both boosts, so RestsFor gives the wait for the next event just when
        // neither runs: with the event over and 600 seconds of super boost left, EndsIn is 600 and
        // RestsFor is 0.
        catalog.LobbyThing("xp-boost", new(CabinetRow.Chances, Place: 40)
        {
            Feature = FeatureType.XP_BOOST,
            Modal = ModalNames.XpBoostModal,
            Introduction = new(30, Prefs.SuperBoostFTUE, "SUPER_BOOST_FTUE", TutorialType.SuperBoostFTUE)
            {
                MakesSense = static () => XpBoostLooks.Boost?.IsSuperBoostActive() == true,
            },
            EndsIn = static () => XpBoostLooks.Boost!.EndsIn,
            RestsFor = static () => XpBoostLooks.Boost is { EndsIn: 0 } boost ? boost.Data.nextEventStartTime : 0,
            Changes = [EventType.XpBoostUpdate],
            Card = new("Bazaar")
            {
                Sentence = "XP_BOOST_INFO",
                Progress = static () => XpBoostLooks.Boost!.IsSuperBoostActive() ? null : new(XpBoostLooks.Boost.GetXpBoostStreak(), XpBoostLooks.Levels),
                Note = static () => "SUPER_BOOST",
            },
        });
        catalog.GameEndNews("xp-boost", order: 120, XpBoostEndNews.Tell);
        catalog.GameEndLevelMark("xp-boost", BoostMark.For);
        // The order of the cases matters: a super boost hides the factor of the streak, and a
        // streak of 0 gives no mark.
        catalog.HeaderBoost("xp-boost", static () => XpBoostLooks.Boost switch
        {
            { } boost when boost.IsSuperBoostActive() => new(BarTone.Violet, XpBoostLooks.Times(XpBoostLooks.SuperFactor)),
            { } boost when boost.GetXpBoostStreak() is > 0 and var streak => new(BarTone.Sky, XpBoostLooks.TimesFor(streak)),
            _ => null,
        });
    }
}
