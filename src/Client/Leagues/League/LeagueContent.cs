/*
 * Puts the league into the catalog. AddTo registers the player's manager, the packets and rank
 * news that are handed to it, its modals, its line at the end of a game and its row on a profile;
 * AddLobby adds the feature and its thing in the lobby. The callbacks hold no state of their own:
 * they run later and look up LeagueManager.Own afresh, which can be null by then.
 */
using System.Globalization;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeagueContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<LeagueManager>();
        catalog.UserRecord("league", order: 50, static _ => LeagueManager.Own?.TellOfRecord());
        catalog.PlayerNews<LeagueManager, LeaguePacket>(UserPayloadURI.LeagueMembers, static (league, packet) => league.TakeMembers(packet));
        catalog.PlayerNews<LeagueManager, LeaguePacket>(UserPayloadURI.LeagueRewards, static (league, packet) => league.TakeResult(packet));
        catalog.PlayerNews<LeagueManager, LeagueRankChange>(UserPayloadURI.LeagueRankChange, static (league, change) => league.TakeRank(change));
        catalog.Modal<LeagueModal>(ModalNames.LeagueModal);
        catalog.Modal<LeagueDelightModal>(ModalNames.LeagueDelightModal);
        // Keyed by the class name, and the Watch action of LeagueEndNews opens it by that same
        // nameof.
        catalog.Modal<LeaguePositionUpdate>(nameof(LeaguePositionUpdate));
        catalog.GameEndNews("league", order: 50, static _ => LeagueEndNews.Tell());
        catalog.ProfileRow("league", order: 20, LeagueFlags.Of);
        AddLobby(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        catalog.Feature(FeatureType.LEAGUE, static () => new FeatureInfo
        {
            FeatureType = FeatureType.LEAGUE,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "LEAGUE", FeatureSprite = "lobby/league-1" },
        });
        // IsThere wants a manager whose league is not disabled. Picture takes Own without a null
        // check, so it needs a manager to exist. Detail joins the tier's name and the rank, as in
        // "name · 4", and stays empty while the rank is 0.
        catalog.LobbyThing("league", new(CabinetRow.Lasting, Place: 20)
        {
            Feature = FeatureType.LEAGUE,
            Modal = ModalNames.LeagueModal,
            Introduction = new(70, Prefs.LeagueUnlocked, "LEAGUE_INTRO", TutorialType.LeagueFTUE)
            {
                IsStubborn = true,
                MakesSense = static () => LeagueTour.ShowLeagueFtue,
            },
            Picture = static () => string.Create(CultureInfo.InvariantCulture, $"lobby/league-{(int)LeagueManager.Own!.Tier}"),
            IsThere = static () => LeagueManager.Own is { leagueDisabled: false },
            Detail = static () => LeagueManager.Own is { currentLeagueRank: > 0 and var rank } own ? $"{LocaleManager.I.GetLocaleString(LeagueNames.Of(own.Tier))} · {rank}" : "",
            Changes = [EventType.LeagueRefreshed, EventType.LeagueMembersFetched],
            Open = static () =>
            {
                // Opened through OpenLeagueModal and not by name, as that asks for fresh league
                // data before the modal appears.
                FirebaseManager.LogEvent("League_click");
                ModalManager.I.OpenLeagueModal();
            },
        });
    }
}
