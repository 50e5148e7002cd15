using Ruzizezare.Client.Game;
using Ruzizezare.Client.Modes.ZidaVuva;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>A game against the bot of a puzzle's tile.</summary>
internal sealed class PuzzleGameKind : GameKind
{
    public override bool BeginsWithToss => false;

    public override bool IsAgainstPeople => false;

    public override IaaAdType AdvertAfterTurn => IaaAdType.PuzzleAd;

    public override string BoardId => "Master";

    public override string Title => "PUZZLES";

    /// <summary>When the event has ended meanwhile, no piece can be played for.</summary>
    public override string? NextGame => PuzzlesManager.Own is { IsPuzzlesEventActive: true } ? "REMATCH" : null;

    /// <summary>A piece that is won is gone.</summary>
    public override bool HasNextGameAfterWin => false;

    public override string WayBack => "CONTINUE";

    public override PlayerMiniInfo? GetOpponent(GameConfiguration game) => PuzzlesManager.GetBotConfigFromGameConfig(game.puzzlesGameConfig) is not { } bot ? null : new()
    {
        name = LocaleManager.I.GetLocaleString(bot.Name ?? ""),
        avatarID = ZidaVuvaManager.Table.GetFace(bot.BotIndex)?.AvatarID,
    };

    public override void PlayNext(GameConfiguration last) => PlayAgain(last, "puzzle_game_end");

    /// <summary>The lobby opens the pictures again.</summary>
    public override void GoBack()
    {
        PuzzlesManager.Own?.CanAutoLoadPuzzlesModal = true;
        base.GoBack();
    }
}
