/*
 * Picks the one line of advice that the card, the lobby widget and the modal share, so the same
 * state reads alike in all three.
 */
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Progress;

internal static class OnARollTexts
{
    /// <summary>What the player has to do now.</summary>
    public static void ShowState(Locale text, OnARollState state, int wins)
    {
        switch (state)
        {
            case OnARollState.Inactive or OnARollState.Locked:
                text.SetLocaleText("WIN_3_MATCHES");
                break;
            case OnARollState.Complete:
                text.SetLocaleText("MAINTAIN_STREAK");
                break;
            default:
                // Running is the case left; only here does wins matter.
                text.SetLocaleText("WINS_1/3", ("1", wins));
                break;
        }
    }
}
