/*
 * Registers the event of wins in a row with the catalog: the player's part, its messages, the
 * feature, the modal, the lobby entry, a notice at the table, news after a game and a sound. The
 * server's answers go into the part through SetOnARollData and Recover. The other callbacks reach
 * the same part through Roll and read its state when they are called, so nothing is kept here.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

internal sealed class OnARollContent : IContent
{
    /// <summary>
    /// Looked up at each use, so callbacks registered once follow a change of userData. It is null
    /// without a player, and callers have to allow for that.
    /// </summary>
    private static OnARollManager? Roll => UserManager.I.userData?.Part<OnARollManager>();

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<OnARollManager>();
        catalog.PlayerNews<OnARollManager, OnARollData>(UserPayloadURI.OnARollData, static (roll, data) => roll.SetOnARollData(data));
        // One count of 0 or more is enough. Zero is a value like any other here, so only two
        // negative counts give false.
        catalog.AskAfterTest(UserPayloadURI.OnARollData, static news => news.onARollWinCount >= 0 || news.onARollRecoverCount >= 0);
        catalog.PlayerNews<OnARollManager, OnARollRecover>(UserPayloadURI.RecoverOnARoll, static (roll, answer) => roll.Recover(answer));
        // Without a player the status is Locked. With one, nextEndTime alone decides: 600 gives
        // Active, 0 gives Inactive, and both times are passed along in either case.
        catalog.Feature(FeatureType.ON_A_ROLL, static () => new FeatureInfo
        {
            FeatureType = FeatureType.ON_A_ROLL,
            EventType = FeatureEventType.OnARoll,
            AssetsRef = new()
            {
                TitleLocaleTag = "ON_A_ROLL",
                FeatureSprite = "lobby/roll",
            },
            GetFeatureEventStatusCustomProvider = static () => Roll?.Data is not { } data ? new(FeatureEventStatus.Locked)
                : new(data.nextEndTime > 0 ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, (float)data.nextEndTime, (float)data.nextStartTime),
            OpenEvent = static _ => ModalManager.I.OpenModal(ModalNames.OnARollModal),
            OpensInAnyStatus = true,
        });
        catalog.Modal<OnARollModal>(ModalNames.OnARollModal);
        // Progress uses Roll without a null check, so the card may ask for it only once there is a
        // player. MakesSense allows for null and then answers false.
        catalog.LobbyThing("on-a-roll", new(CabinetRow.Chances, Place: 30)
        {
            Feature = FeatureType.ON_A_ROLL,
            Modal = ModalNames.OnARollModal,
            Introduction = new(40, Prefs.OnARollFTUE, "ON_A_ROLL_FTUE", TutorialType.OnARollFTUE)
            {
                MakesSense = static () => Roll?.IsOnARollEventActive() == true,
            },
            Changes = [EventType.OnARollUpdate],
            Card = new("Garden") { Sentence = "ON_A_ROLL_FTUE", Progress = static () => new(Roll!.GetOnARollWinCount(), Streaks.MaxOnARollWins) },
        });
        catalog.DebugOption("Remind of On a Roll", static () => Roll?.CheckForOnARollPriorityPopup());
        catalog.TablePart("on-a-roll", order: 60, static () => new OnARollTableNotice());
        // There is news only if the event ran at the start of the game and still runs at its end.
        // A game in which it began or ran out gives null.
        catalog.GameEndNews("on-a-roll", order: 110, static game =>
            game.Result.wasOnARollLiveAtStart && Roll is { } roll && roll.IsOnARollEventActive() ? OnARollEndNews.Tell(roll, game.HasWon) : null);
        catalog.Sound(AudioClipNames.onARollSFX, 1.6f, static mix =>
        {
            // A dice that rolls out, and what it brings.
            mix.Play("A4 D5 A4 D5", static pitch => new Struck(Body.Board, pitch, .25f), .07f, volume: .4f);
            mix.Play("F#5 A5 D6", static pitch => new Struck(Body.Kalimba, pitch, .8f), .08f, at: .3f, volume: .6f);
            mix.Room(.3f, .9f);
        }, level: .6f);
    }
}
