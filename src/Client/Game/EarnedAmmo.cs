using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>What games earn for passes and events, each in its own currency.</summary>
public static class EarnedAmmo
{
    /// <summary>The pass or event is over, perhaps in the middle of a game that earns for it.</summary>
    public static void TellOfEnd(string pass, AmmoType type, Func<GameConfiguration, bool, bool> counts)
    {
        var texts = LocaleManager.I;
        var game = GameManager.I;
        game.EndEvent(texts.GetLocaleString("XYZ_EVENT_IS_OVER", ("XYZ", texts.GetLocaleString(pass))), config => counts(config, game.HasAmmo(type)), type);
    }

    /// <summary>What the whole game has paid of one kind, for a pass or an event.</summary>
    public static int AmmoRewardOf(this GameEnd result, AmmoType type) => result.ammoDelta?.GetValueOrDefault((int)type).ammoRewardAwarded ?? 0;
}
