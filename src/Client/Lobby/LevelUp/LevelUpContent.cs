/*
 * Registers the level-up modal, two samples of it and the news of a new level at a game's end.
 * Tell works out that news from the game's outcome, and returns null when no level was gained.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

internal sealed class LevelUpContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<LevelupModal>(ModalNames.LevelupModal);
        catalog.GameEndNews("level-up", order: 0, Tell);
        foreach (var (name, level) in new[] { ("lobby/level-up", 2), ("lobby/level-up-short-game", 5) })
            catalog.ModalSample(name, modals =>
            {
                // The sample puts its own player into the shared UserManager before it opens the
                // modal, and does not put the former one back.
                UserManager.I.userData = new UserData(new UserPayload { xp = 130, experimentData = new() { [Experiment.BetTicket] = 1 } });
                modals.OpenModal(ModalNames.LevelupModal, new LevelupModalData(level, showNext: false));
            });
    }

    /// <summary>A new level can be celebrated at once; else the lobby does it.</summary>
    private static EndNews? Tell(GameOutcome game)
    {
        var level = UserManager.I.GetCurrentLevel();
        // The level before the game comes from the experience less what the game gave. If a level
        // began at 100, a player with 130 would have news after winning 50, as 80 lies below it,
        // but not after winning 20.
        if (UserManager.I.userData is not { } user || level <= ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(user.xp - game.Result.xp))
            return null;
        return new("level")
        {
            State = NewsState.Ready,
            Weight = 100,
            Title = LocaleManager.I.GetLocaleString("LEVEL_NUM", ("NMBR", level)),
            Art = new Sprite("trophy") { Size = new Vector2(76, 87) },
            Action = new("OPEN_IT", static button =>
            {
                button.Settle();
                UserManager.I.CelebrateNow();
            }),
        };
    }
}
