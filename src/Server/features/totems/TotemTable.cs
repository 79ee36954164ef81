/*
 * Gives each totem's type and its running minutes per granted unit.
 */
namespace Marrowick.Server;

internal sealed record TotemTable(TotemTable.Row[] Totems)
{
    internal sealed record Row(int Id, string Type, int DurationInMinutes);
}
