/*
 * Registers the modals, the sounds and the sign-in hook of this feature, and puts an announcement
 * before the coin toss. Announce answers whether it holds the game up: on false the game goes on
 * by itself, on true three timers open the modal, close it and then call goOn.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Leagues;

internal sealed class StarsContent : IContent
{
    /// <summary>
    /// Seconds, added up one after the other: open at .3, close at 2.1, go on at 2.7.
    /// </summary>
    private const float OpensAfter = .3f, ShowsFor = 1.8f, LeavesIn = .6f;

    public void AddTo(Catalog catalog)
    {
        catalog.Modal<LeagueStarsModal>(ModalNames.LeagueStarsMainModal);
        catalog.Modal<EntryEffectModal>(ModalNames.EntryEffectModal);
        catalog.Modal<VsEntryEffectModal>(ModalNames.VsEntryEffectModal);
        catalog.UserRecord("league-stars", order: 90, static _ => LeagueStarsManager.I.ProcessUserGet());
        catalog.BeforeTossShow("league-stars", Announce);
        catalog.Sound(AudioClipNames.entryEffectEntry, 2, static mix =>
        {
            mix.Add(new Air(.5f, 400, 3200, .4f, .9f), volume: .5f);
            // The bells start at .25, just when the effect begins to fade in the face. A change to
            // EntryAnimationTime should be heard against this.
            mix.Play("D5 F#5 A5 D6", static pitch => new Struck(Body.Bell, pitch, .6f), .07f, at: .25f, volume: .35f);
            mix.Room(.4f, 1.4f);
        }, level: .55f);
        // Four notes at .6 make the 2.4 of the patch, so the two belong together if the loop is to
        // close without a gap.
        catalog.Sound(AudioClipNames.entryEffectLoop, new Patch(2.4f, static mix => mix.Play("D4 A4 D5 A4", static pitch => new Held(pitch, .3f), .6f, volume: .2f), level: .25f, loops: true));
        catalog.Sound(AudioClipNames.entryEffectExit, .5f, static mix => mix.Add(new Air(.45f, 2600, 300, .35f, .8f), volume: .5f), level: .45f);
    }

    /// <summary>A player who is among the best three comes to the table with a sun. A player who sits down again with the same opponent is known already.</summary>
    private static bool Announce(GameData game, Action goOn)
    {
        // Each condition ends the wait before it starts: a missing player, a game not in matching,
        // a rematch, or no valid id on either side. One valid id is enough to go on.
        if (game.GetSelfPlayer() is not { } self || game.GetOpponentPlayer() is not { } opponent || GameManager.I is not { gameState: GameState.Matching, gameConfiguration.matchType: not MatchType.Rematch }
            || !EntryEffectUI.IsValidId(self.EntryEffectsId) && !EntryEffectUI.IsValidId(opponent.EntryEffectsId))
            return false;
        var manager = GameManager.I;
        // The better rank is the lower number, so own 1 against 3 puts the top first, and so does
        // a tie. A player without an id has -1 and would come first as well, which the modal sets
        // right by swapping.
        manager.After(OpensAfter, () => ModalManager.I.OpenModal(ModalNames.VsEntryEffectModal, new VsEntryEffectModalData
        {
            TopEffectId = self.EntryEffectsId,
            BottomEffectId = opponent.EntryEffectsId,
            TopPlayer = self.GetPlayerMiniInfo(),
            BottomPlayer = opponent.GetPlayerMiniInfo(),
            TopPlaysFirst = EntryEffectUI.RankOf(opponent.EntryEffectsId) >= EntryEffectUI.RankOf(self.EntryEffectsId),
        }));
        manager.After(OpensAfter + ShowsFor, static () => ModalManager.I.CloseModalByName(ModalNames.VsEntryEffectModal));
        // Waits .6 seconds after the close, so that the modal can leave before it is destroyed,
        // and only then lets the game go on.
        manager.After(OpensAfter + ShowsFor + LeavesIn, () =>
        {
            ModalManager.I.DestroyCachedModal(ModalNames.VsEntryEffectModal);
            goOn();
        });
        // Promises the caller that goOn will be called later.
        return true;
    }
}
