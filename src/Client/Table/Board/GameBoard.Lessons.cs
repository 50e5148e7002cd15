/*
 * Stops an onboarding game for a prompt and goes on through a callback. When Explain returns true,
 * it has halted the manager's reading of its queue and goOn is left to the end of the prompt; when
 * it returns false, nothing has happened and the caller must go on by itself. ExplainTurn uses
 * this at the start of a turn, before the roll is enabled. PlaceOf both decides whether a prompt
 * is possible and gives it a place that can be asked for again.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// The first games of a new player stop now and then to explain what has just happened.
public sealed partial class GameBoard
{
    public bool Explain(TrackerType what, Action goOn)
    {
        if (Config is not { IsOnboardingMode: true } || PlaceOf(what) is not { } place || OnboardingGamePromptsTracker.CheckAndGetTracker(what) is not { } text)
            return false;
        Manager.SetReadQueue(false);
        var game = Game;
        EventManager.I.TriggerEvent(EventType.ShowInGamePrompt, new InGamePromptsHandler.InGamePromptData
        {
            PromptPos = place,
            FindPlace = () => PlaceOf(what),
            PromptLocaleTag = what == TrackerType.OnGameWin ? "" : text,
            ExtraTextLocaleTag = PraiseFor(what),
            ShowArrow = what is TrackerType.OnbCaptured or TrackerType.OnbRollOnBar or TrackerType.OnbMoveBlocked,
            OnDone = () =>
            {
                // Another game may have begun before the prompt was done. Then its queue is left
                // alone and the old callback is dropped.
                if (game != Game)
                    return;
                // The queue opens before goOn runs, because goOn may explain something more and
                // close it again. The other way round, the second prompt would not hold the queue.
                Manager.SetReadQueue(true);
                goOn();
            },
        });
        return true;
    }

    /// <summary>Before the user rolls: what is to be done with a checker on the bar, or when all are home.</summary>
    private bool ExplainTurn(PlayerData player, bool firstRoll, Action begin)
    {
        var isOwnTurn = player.index == Game!.selfIndex;
        var mayBearOff = isOwnTurn && GetBarHandler(player.index).tokens.Count == 0 && player.HaveAllTokensReachedHome();
        // Set before the early return, so that the opponent's turn puts the glow out.
        GetBearingSlotHandler(Game.GetSelfIndex()).Glows = mayBearOff && Config is { IsOnboardingMode: true };
        if (!isOwnTurn)
            return false;
        if (GetBarHandler(player.index).tokens.Count == 0)
            return mayBearOff && Explain(TrackerType.OnbAllTokensReachedHome, begin);
        // Up to two prompts follow each other here, the second pointing at the roll button, which
        // is therefore visible but cannot be pressed yet. On a first roll, or if the second has
        // nothing to say, begin is called directly.
        return Explain(TrackerType.OnbCaptured, () =>
        {
            GetPlayerHandler(player.index).DisableRollButtonButVisible();
            if (firstRoll || !Explain(TrackerType.OnbRollOnBar, begin))
                begin();
        });
    }

    /// <summary>Null when there is nothing to point at.</summary>
    private Vector2? PlaceOf(TrackerType what)
    {
        var self = Game!.GetSelfIndex();
        // Kinds without a place of their own get zero and not null, since null would keep Explain
        // from showing them.
        return what switch
        {
            TrackerType.OnbGameObjective => GetTokenHandler(self, 0)?.WorldPosition,
            TrackerType.OnbCaptured or TrackerType.OnbMoveBlocked => GetBarHandler(self).tokens.FirstOrDefault()?.WorldPosition,
            TrackerType.OnbRollOnBar => GetPlayerHandler(self).RollButton.WorldPosition,
            TrackerType.OnbAllTokensReachedHome => GetBearingSlotHandler(self).WorldPosition,
            _ => Vector2.Zero,
        };
    }

    /// <summary>
    /// After two completed games a win gives ONBOARDING_PROMPT_GAME_END_2. Explain leaves the main
    /// text of a win empty.
    /// </summary>
    private static string PraiseFor(TrackerType what) => what switch
    {
        TrackerType.OnbDoubleRolled => "ONBOARDING_PROMPT_WONDERFUL",
        TrackerType.OnGameWin => string.Create(CultureInfo.InvariantCulture, $"ONBOARDING_PROMPT_GAME_END_{OnboardingManager.I.GamesCompleted}"),
        _ => "",
    };
}
