using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>Somebody who plays without thinking.</summary>
internal static class TablePerson
{
    /// <summary>What a person would press now: a button that offers the next step, any checker that can move, or else other dice if they cost
    /// nothing.</summary>
    public static Node? NextStep(Scene scene) =>
        scene.FindAll<Button>().FirstOrDefault(button => button is { IsActive: true, Interactable: true, Text: "ROLL" or "DONE" })
        ?? (Node?)scene.FindAll<TokenHandler>().FirstOrDefault(token => token is { IsActive: true, IsMovable: true })
        ?? scene.FindAll<UndoHandler>().FirstOrDefault(button => button is { IsActive: true, timerRunning: true, undoCharge: 0 });
}
