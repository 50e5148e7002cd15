/*
 * Registers with the catalog what the leaderboard needs: its player part, the handlers for server
 * news, its dialogs, the lobby entry with its checks, and a sound. The functions given here run
 * later, so they look up the current LeaderboardManager each time instead of holding on to one.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

internal sealed class LeaderboardContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<LeaderboardManager>();
        // This is where the answer to RequestForLeaderboardRewards arrives; TakeResult stores it
        // and raises LeaderboardRefreshed.
        catalog.PlayerNews<LeaderboardManager, LeaderboardResult>(UserPayloadURI.LeaderboardResult, static (board, result) => board.TakeResult(result));
        catalog.PlayerNews<LeaderboardManager, LeaderboardData>(UserPayloadURI.LeaderboardData, static (board, page) => board.TakePage(page));
        catalog.Modal<LeaderboardModal>(ModalNames.LeaderboardModal);
        catalog.Modal<LastLeaderboardRewardModal>(ModalNames.LeaderboardGlobalResult);
        catalog.Modal<LastLeaderboardResultsModal>(ModalNames.LastLeaderboarResultsModal);
        catalog.Modal<LeaderboardLastDayModal>(ModalNames.LeaderboarLastDayModal);
        catalog.Feature(FeatureType.LEADERBOARD, static () => new FeatureInfo
        {
            FeatureType = FeatureType.LEADERBOARD,
            AssetsRef = new FeatureAssetsRefSO { TitleLocaleTag = "LEADERBOARD", FeatureSprite = "lobby/leaderboard" },
        });
        // The entry needs an enabled leaderboard. Its detail is empty for rank 0, and rank 1234
        // reads "1,234" in an English culture. LeaderboardRefreshed is raised by TakeResult, and
        // by TakePage for the global board, which are the places where the rank changes with news.
        catalog.LobbyThing("leaderboard", new(CabinetRow.Lasting, Place: 30)
        {
            Feature = FeatureType.LEADERBOARD,
            Modal = ModalNames.LeaderboardModal,
            IsThere = static () => LeaderboardManager.Own is { leaderboardEnabled: true },
            Detail = static () => LeaderboardManager.Own is { currentLeaderboardRank: > 0 and var rank } ? rank.ToString("N0", CultureInfo.CurrentCulture) : "",
            Changes = [EventType.LeaderboardRefreshed],
            Open = static () =>
            {
                FirebaseManager.LogEvent("Leaderboard_click");
                ModalManager.I.OpenModal(ModalNames.LeaderboardModal);
            },
        });
        // Does nothing while there is no player data, since Own is null then.
        catalog.LobbyCheck("leaderboard", order: 125, static () => LeaderboardManager.Own?.CheckForLeaderboardRewards());
        catalog.LobbyCheck("leaderboard-last-day", order: 126, static () => LeaderboardManager.Own?.CheckForLastDayLeaderboard(), needsRoom: true);
        catalog.Sound(AudioClipNames.frameUnlocked, 1.8f, static mix =>
        {
            mix.Add(new Air(.4f, 500, 2800, .35f, .8f), volume: .4f);
            // Five bell notes climb a G major chord over the burst of air.
            mix.Play("G4 B4 D5 G5 B5", static pitch => new Struck(Body.Bell, pitch, .6f), .09f, at: .1f, volume: .38f);
            mix.Room(.4f, 1.4f);
        }, level: .55f);
    }
}
