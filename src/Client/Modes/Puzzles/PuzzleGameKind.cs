using Ruzizezare.Client.Game;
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

    public override string NextGame => "REMATCH";

    public override void PlayNext(GameConfiguration last) => PlayAgain(last, "puzzle_game_end");
}
