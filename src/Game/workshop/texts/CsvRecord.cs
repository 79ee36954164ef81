namespace Marrowick.Game;

/// <summary>A line of the sheet: a level that teaches something.</summary>
public readonly record struct CsvRecord(
    string venue, string chapter, string level, string fileName, string title, string foodType, string ch1, string ch2,
    string supply, string station, string bundle, string stationImage);
