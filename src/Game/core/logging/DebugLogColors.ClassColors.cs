/*
 * Holds one row of the colour table, pairing a class name with its log colour.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class DebugLogColors
{
    public sealed class ClassColors
    {
        public bool classEnabled;
        public string className = "";
        public Colour logColor;
    }
}
